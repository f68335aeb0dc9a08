using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>The clan of another player, as his profile shows it.</summary>
public sealed class PlayerClan : Component
{
    [Child] Label m_TextClanName = null!;
    [Child] Label m_TextClanLevel = null!;
    [Child] ClanEmblem m_Emblem = null!;

    /// <summary>Hides it for a player who has none.</summary>
    public void Show(ClanData? clan)
    {
        bool hasClan = clan is { id: > 0 };
        Object.SetActive(hasClan);
        if (!hasClan) return;

        m_TextClanName.Text = Markup.Neutral(clan!.clan_name);
        m_TextClanLevel.SetNumber(clan.clan_level);
        m_Emblem.Show(clan);
    }
}
