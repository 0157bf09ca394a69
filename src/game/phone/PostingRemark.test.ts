import { expect, test } from 'vitest';
import { Items, Tips } from '#names';
import { RemarkOnPosting } from './PostingRemark';

const { ClockInRecord, MedicalReport, StomachPills, BasqueCake, SteamIron } = Items;

test.each([
    [[], Tips.PostNeedsProof],
    [[ClockInRecord], Tips.PostIsHalfRight],
    [[BasqueCake, MedicalReport], Tips.PostIsHalfRight],
    [[BasqueCake, StomachPills], Tips.PostShowsPills],
    [[SteamIron, BasqueCake], Tips.PostMakesHungry],
    [[SteamIron], Tips.PostLooksLikeAdvert],
])('whoever posts %j for the proof hears why not', (chosen, remark) => {
    expect(RemarkOnPosting(chosen, [ClockInRecord, MedicalReport])).toBe(remark);
});
