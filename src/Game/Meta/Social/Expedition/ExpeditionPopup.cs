using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>A screen of the clan's expedition, whose errors have texts of their own.</summary>
public abstract class ExpeditionPopup<T>() : OneClanPopup<T>(ErrorTexts.Expedition) where T : ExpeditionPopup<T>
{
    const int MissingRecord = 30;

    /// <summary>For an answer without the record that it must have.</summary>
    protected void GiveUp(bool tells)
    {
        if (tells) ErrorMgr.ShowErrorCode(MissingRecord);
        Messages.Post(NotificationKey.OnClanError, this);
    }

    protected static string TierOf(int difficulty) => (ClanDifficulty)difficulty switch
    {
        ClanDifficulty.Normal => "Clan/novice_tier",
        ClanDifficulty.Hard => "Clan/elite_tier",
        _ => "Clan/beginner_tier",
    };
}
