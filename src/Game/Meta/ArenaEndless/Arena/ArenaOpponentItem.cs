using Gildrun.Core;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A rival: who he is, how strong, and the way to a closer look or into the match.</summary>
[Requires(typeof(Button))]
public sealed class ArenaOpponentItem : Component
{
    [Child] Label m_PlayerName = null!;
    [Child] Label m_PlayerPower = null!;
    [Child] Avatar m_Avatar = null!;
    [Child] ItemHero itemHero = null!;
    [Child] SceneObject is_fought_panel = null!;
    [Child] SceneObject m_BtnFight = null!;
    [Child] Group m_Person = null!;

    ArenaCompetitorData? opponentData;

    public Action<ArenaCompetitorData>? m_OnClickFight { get; set; }

    /// <param name="isEven">Of all on offer, he is the one to fight first.</param>
    public void PopulateData(ArenaCompetitorData rival, bool isEven)
    {
        opponentData = rival;
        bool isBeaten = rival.is_fought > 0;
        var row = Object.GetOrAdd<Button>();
        row.Image.Picture = Assets.Load<Picture>(isBeaten ? "Controls/row/done" : "Controls/row/plain");

        // Not his "Fight": an Enter that was meant for the pages before would take a ticket.
        row.ComesFirst = isEven;
        is_fought_panel.SetActive(isBeaten);
        m_BtnFight.SetActive(!isBeaten);
        m_Person.Grey = isBeaten ? 1 : 0;
        m_Avatar.LoadAvatar(rival.avatar);
        m_PlayerName.Text = Texts.PlayerName(rival.username);
        m_PlayerPower.Text = ArenaUtils.PowerText(rival.total_power);
        itemHero.SetHeroData(ArenaRivalUtils.LeadOf(rival));
        itemHero.m_OnClickHeroItem = _ => OnClickViewInfo();
    }

    public void OnClickViewInfo()
    {
        if (opponentData is not null) PopupArenaOpponentInfo.getInstance().Show(opponentData);
    }

    public void OnClickFight()
    {
        if (opponentData is not null) m_OnClickFight?.Invoke(opponentData);
    }
}
