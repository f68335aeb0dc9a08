using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A ticket of the lottery. Face down it can be bought; turned over it shows what it has won.</summary>
public sealed class SeasonEventLotteryTicketItem : Component
{
    const float FaceUp = 0, FaceDown = 180, SecondsToTurn = 0.36f, SecondsToLock = 0.1f, LockedScale = 0.9f;

    [Child] RewardSign itemReward = null!;
    [Child] CardTurn model = null!;
    [Child] SceneObject backLottery = null!;
    [Child] Particles glowEffect = null!;
    [Child] Button btnBuy = null!;

    SeasonEventLotteryPanel m_Panel = null!;
    SeasonEventLotteryTicketModel? lotteryTicketModel;
    bool m_IsLocked;

    public int Slot => lotteryTicketModel?.slot_id ?? 0;

    /// <summary>Whether it has been turned over on the screen, or is turning.</summary>
    public bool IsOpen { get; private set; }

    public void SetReward(SeasonEventLotteryTicketModel ticket, SeasonEventLotteryPanel panel)
    {
        m_Panel = panel;
        lotteryTicketModel = ticket;
        btnBuy.Ground = backLottery.Get<Rect>();
        SetOpenLottery(ticket.is_claimed);
        SeasonEventArt.Show(backLottery, SeasonEventUtils.GetSeasonEventConfigModel()?._LotteryTicketIc);
        UpdateReward();
    }

    /// <summary>Buys a ticket that is face down; any other tells what it has won.</summary>
    public void OnClick()
    {
        if (IsOpen) itemReward.ClickRewards();
        else if (lotteryTicketModel is { is_claimed: false }) m_Panel.Buy(this);
    }

    /// <summary>Turns it over once. When it was drawn twice, it shows the later prize.</summary>
    public void FlipLottery()
    {
        UpdateReward();
        if (IsOpen) return;

        IsOpen = true;
        btnBuy.Matters = false;
        btnBuy.Interactable = true;
        model.TurnTo(FaceUp, SecondsToTurn);
    }

    public void ShowGlowEffect() => glowEffect.Restart();

    /// <summary>At the end of a round, the tickets that are still face down step back.</summary>
    public void SetDisableTicket(bool isOver)
    {
        bool locks = isOver && !IsOpen;
        btnBuy.Interactable = !locks;
        if (locks == m_IsLocked) return;

        m_IsLocked = locks;
        model.Object.ScaleTo(locks ? LockedScale : 1, SecondsToLock).InRealTime();
    }

    void SetOpenLottery(bool isOpen)
    {
        IsOpen = isOpen;
        btnBuy.Matters = !isOpen;
        Tween.KillAll(model.Object);
        model.Angle = isOpen ? FaceUp : FaceDown;
    }

    void UpdateReward()
    {
        if (lotteryTicketModel is not { is_claimed: true } ticket) return;

        var prize = DBHelper.GetDBSeasonEventLotteryByNamecode(ticket.event_name, ticket.reward_id);
        itemReward.Show(prize?.item_data);
    }
}
