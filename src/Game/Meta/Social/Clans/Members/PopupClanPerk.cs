/*
 * Lists what every clan level brings, with the levels above the clan's own shown as locked.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Social;

/// <summary>What each level of the clan brings.</summary>
public sealed class PopupClanPerk : ClanPopup<PopupClanPerk>
{
    [Child] RecyclingList clanLevelPerkListAdapter = null!;

    public void Show(int level)
    {
        Show();
        // The rows are plain level numbers counted from 1, as many as the level table has entries.
        var levels = Enumerable.Range(1, DBHelper.GetListDBClanLevel().Count).ToList();
        // A clan at level 3 sees rows 1 to 3 open and row 4 onwards locked.
        clanLevelPerkListAdapter.SetItems(levels, (ClanLevelPerk row, int number) => row.SetText(number, isLocked: level < number));
    }
}

/// <summary>One level's gift to the members.</summary>
public sealed class ClanLevelPerk : Component
{
    [Child] Label m_TextLevel = null!;
    [Child] Label m_TextDesc = null!;
    [Child] SceneObject m_LockBG = null!;

    public void SetText(int level, bool isLocked)
    {
        m_TextLevel.SetNumber(level);
        // The text's key is built from the number, so a level added to the table needs a text of
        // its own.
        m_TextDesc.Text = Texts.Of($"Clan/clan_level_perk_{level}");
        m_LockBG.SetActive(isLocked);
    }
}
