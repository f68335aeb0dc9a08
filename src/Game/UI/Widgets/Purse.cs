using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>
/// The player's gold and rubies, or rubies alone, for a page that sells for them and covers the header. It follows the balances by itself.
/// </summary>
public sealed class Purse : Component
{
    [Child] Label? m_TxtGold = null;
    [Child] Label m_TxtRuby = null!;

    public void UpdateUI()
    {
        m_TxtGold?.Text = AbbrevationUtils.AbbreviateNumber(DBHelper.CurrentGameData.gold);
        m_TxtRuby.Text = AbbrevationUtils.AbbreviateNumber(DBHelper.CurrentGameData.ruby);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);
}
