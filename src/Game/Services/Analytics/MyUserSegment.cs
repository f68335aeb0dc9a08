namespace Gildrun.Services;

/// <summary>The group that a player falls into by ads watched, money spent or, while new, country; stored by name.</summary>
public enum MyUserSegment
{
    Unknow = -1,
    Tester,
    Ad_NonValue, Ad_ExploreGame, Ad_AddictedAds, Ad_SpamAds,
    IAP_Minnow, IAP_Dolphin, IAP_Whale,
    Tier_Whale, Tier_Dolphin, Tier_Minnow, Tier_NonSpender,
}
