
namespace Gildrun.Meta.SeasonEvents;

/// <summary>The tab of the festival's battles, in whatever form the stall of the day has.</summary>
public abstract class SeasonEventBattleBasePanel : SeasonEventPanel
{
    [Child] SceneObject m_BtnBuyX2Token = null!;
    [Child] SceneObject m_HasBoughtX2Token = null!;
    [Child] Label txtBattleChanceRemain = null!;

    /// <summary>Whether its battles pay tokens. Only such are limited by tickets, and can be doubled.</summary>
    public virtual bool PaysTokens => true;

    public void OnClickBuyX2EventToken() => Hub.OnClickBuyX2EventToken();

    public sealed override void UpdateUI()
    {
        bool isOwned = SeasonEventUtils.IsBoughtX2SeasonEventToken();
        m_BtnBuyX2Token.SetActive(PaysTokens && !isOwned);
        m_HasBoughtX2Token.SetActive(PaysTokens && isOwned);
        txtBattleChanceRemain.SetActive(PaysTokens && SeasonEventUtils.GetSeasonEventBattleTicketPrice() > 0);
        txtBattleChanceRemain.SetTerm("SeasonEvent/battles_left", SeasonEventManager.GetBattleChanceRemain());
        UpdateUIBattle();
        Hub.UpdateNoti();
    }

    protected abstract void UpdateUIBattle();
}
