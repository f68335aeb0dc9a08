namespace Gildrun.Services;

/// <summary>How the game is tuned for a player's segment.</summary>
/// <param name="m_Difficulty">The factor on the enemies' strength.</param>
/// <param name="m_ResourceBonus_Patrol">The extra share of the patrol's rewards.</param>
/// <param name="m_Focus_RemoveAds">Whether to point to the offer that removes advertisements.</param>
public sealed record MyUserSegmentMonetizeAction(float m_Difficulty = 1, float m_ResourceBonus_Patrol = 0, bool m_Focus_RemoveAds = false)
{
    /// <summary>The extra share of the shop's rewards.</summary>
    public float m_ResourceBonus_Shop { get; init; }

    // Which ads suit the segment. They are advice: the tables' switches and the pacing decide.
    public bool m_ShowAd_Inter { get; init; }
    public bool m_ShowAd_Reward { get; init; } = true;
    public bool m_ShowAd_Banner { get; init; }
    public bool m_ShowAd_AppOpen { get; init; }
    public bool m_Focus_AdsChestShop { get; init; }
}
