using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The chests of one world: all on their track, and the next one explained and ready to be taken.</summary>
public sealed class PopupWorldAchievement : SingletonPopup<PopupWorldAchievement>
{
    const int AdMultiplier = 2;

    [Child] Label m_Title = null!;
    [Child] ProgressBar fill = null!;
    [Child] Layout m_Goals = null!;
    [Child] Label txtDesc = null!;
    [Child] SceneObject m_Rewards = null!;
    [Child] Button buttonCollect = null!;
    [Child] SceneObject m_BtnDouble = null!;

    DBWorldConfig? m_World;
    WorldGoal? m_Next;
    bool m_WalksOn;

    /// <summary>Opens on the first world in which a chest waits, else on the current one, and walks on as they are taken.</summary>
    public static void ShowNext()
    {
        if ((FirstWithGift() ?? DBHelper.GetWorldByIndex(UserData.GetCurWorldID())) is { } world) getInstance().Show(world, walksOn: true);
    }

    public void Show(DBWorldConfig world, bool walksOn = false)
    {
        m_World = world;
        m_WalksOn = walksOn;
        Show();
        UpdateUI(world);
    }

    public void ClickCollect(bool doubled)
    {
        if (m_Next is not { } goal) RemovePopup();
        else if (!WorldUtils.CanReceiveAchievement(goal.Row)) Toast.Show(txtDesc.Text);
        else Claim(goal.Row, doubled);
    }

    static DBWorldConfig? FirstWithGift() => DBHelper.GetListWorldStorys().Find(world => WorldUtils.CountGifts(world) > 0);

    void Claim(DBAchievement row, bool doubled)
    {
        var price = doubled ? Price.Ad("world_achievement") : Price.Free;
        int? multiplier = doubled ? AdMultiplier : null;
        new Sale(() => price, async _ => await APIHelper.ReceiveAchievement(row, multiplier)) { Done = ShowNextGoal }.Start(this);
    }

    void ShowNextGoal()
    {
        if (m_WalksOn) m_World = FirstWithGift() ?? m_World;
        if (IsLive && m_World is not null) UpdateUI(m_World);
    }

    void UpdateUI(DBWorldConfig world)
    {
        var goals = WorldUtils.GetGoals(world);
        int next = goals.FindIndex(goal => !goal.IsReceived);
        m_Next = next < 0 ? null : goals[next];
        m_Title.Text = WorldUtils.GetTitle(world);
        fill.Value = Maths.Clamp01((goals.Count(goal => goal.IsReached) - 1f) / Math.Max(1, goals.Count - 1));
        m_Goals.SetItems(goals, (WorldAchievement cell, WorldGoal goal) =>
            cell.SetAchievement(goal, goals.IndexOf(goal) + 1, isChosen: goal == m_Next));

        txtDesc.Text = Describe(m_Next);
        OfferMgr.ShowReturnList(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(m_Next?.Row.rewards ?? []), m_Rewards);
        m_BtnDouble.SetActive(m_Next is { CanClaim: true } && MonetizationManager.EnableAdsRewards());
        buttonCollect.Look = m_Next switch { null => "calm", { CanClaim: true } => "claim", _ => "off" };
        buttonCollect.Caption?.Term = m_Next is null ? "Common/ok" : "Common/claim";
    }

    static string Describe(WorldGoal? next) => Texts.Of(next switch
    {
        null => "Home/world_achieve_full",
        { IsReached: true } => "Home/world_achieve_done",
        { IsTop: true } => "Home/world_achieve_complete",
        _ => "Home/world_achieve_time",
    }, $"{next?.Row.value / 60f:0.#}");
}
