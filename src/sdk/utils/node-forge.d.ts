/** The few parts of the package that we use; its own types ask for those of Node. */
declare module 'node-forge/lib/rsa.js';
declare module 'node-forge/lib/forge.js' {
    interface PublicKey {
        encrypt(bytes: string, scheme: 'RSAES-PKCS1-V1_5'): string;
    }
    const forge: {
        asn1: { fromDer(bytes: string): object };
        pki: { publicKeyFromAsn1(key: object): PublicKey };
        util: {
            decode64(text: string): string;
            encode64(bytes: string): string;
            decodeUtf8(bytes: string): string;
            encodeUtf8(text: string): string;
        };
    };
    export default forge;
}
