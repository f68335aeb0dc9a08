using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>
/// The lottery: a board of tickets whose full rows, columns and diagonals pay once more. With three of them the round is over, and
/// claiming their prizes has a new board dealt.
/// </summary>
public sealed class SeasonEventLotteryPanel : SeasonEventMiniGamePanel
{
    const int Tickets = 25, Looks = 10;
    const float SecondsOfTurning = 0.7f, SecondsOfPick = 0.5f;

    static readonly int[] s_Amounts = [1, 3, 5, 10, 15];

    /// <summary>How long the light looks for a ticket, in seconds.</summary>
    public float spinDuration = 3;

    [Child] Grid m_Board = null!;
    [Child] SeasonEventLotteryRewardItem[] lotteryRewardItems = [];
    [Child] SceneObject btnClaimAll = null!;
    [Child] Label m_Lines = null!;

    readonly List<SeasonEventLotteryTicketItem> m_FaceDown = [];
    List<SeasonEventLotteryTicketItem> lotteryItems = [];
    List<int> m_Drawn = [];

    protected override int[] Amounts => s_Amounts;

    // A play beyond the last ticket would turn none.
    protected override int Room => OfflineLogic.SeasonEventLotteryTicketsLeft;

    protected override string AdPlace => "season_event_lottery_play_ad";

    protected override bool CanPlay => !IsRoundOver;

    static SeasonEventData Board => SeasonEventUtils.GetSeasonEventUserData();

    static bool IsRoundOver => Board.list_completed_lottery_reward.Count >= OfflineLogic.LinesInRound;

    public override void Show()
    {
        if (!IsPlaying) ReloadRound();
        base.Show();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        UpdateStatus();
    }

    public void OnClickShowLotteryGuide() => PopupGuideText.getInstance().Show(Texts.Of("SeasonEvent/lottery_guide"));

    /// <summary>Takes the prizes of all full lines.</summary>
    public void OnClickClaimAllLotteryReward() =>
        new Sale(() => Price.Free, _ => OfflineLogic.ClaimAllSeasonEventLotteryRewards()) { Done = BeginRound }.Start(this);

    /// <summary>Turns the ticket that the player has chosen, for rubies.</summary>
    internal void Buy(SeasonEventLotteryTicketItem ticket)
    {
        int price = SeasonEventUtils.GetSeasonEventLotteryTicketPrice();
        new Sale(() => Price.Ruby(price), _ => OfflineLogic.ClaimSeasonEventLotteryTicket(ticket.Slot))
        {
            Confirm = deal => PopupConfirmRuby.ShowAsync(null, new() { deal = deal, text_code = "buy_lottery_ticket" }),
            Changed = () =>
            {
                Turn(ticket.Slot);
                UpdateUI();
            },
            Present = PresentTurned,
        }.Start(this);
    }

    /// <summary>Takes the prize of a full line, which may end the round.</summary>
    internal void ClaimLotteryReward(SeasonEventLotteryRewardItem line)
    {
        if (IsPlaying) return;

        new Sale(() => Price.Free, _ => OfflineLogic.ClaimSeasonEventLotteryReward(line.Slot))
        {
            Changed = line.ShowTaken,
            Done = BeginRound,
        }.Start(this);
    }

    protected override BaseResponse Ask(int plays, bool byAd)
    {
        if (byAd)
        {
            var one = OfflineLogic.PlaySeasonEventLotteryByAd();
            return Keep(one, [one.reward_slot], one.reward_id);
        }
        var many = OfflineLogic.PlaySeasonEventLotteryMany(plays);
        return Keep(many, many.reward_slot, many.reward_id);
    }

    // Each ticket that was drawn has a light of its own, which looks around before it stays.
    protected override IEnumerator<Wait> RunAnimSpin(BaseResponse answer)
    {
        for (int look = 0; look < Looks; look++)
        {
            for (int light = 0; light < m_Drawn.Count; light++) Dice.Pick(m_FaceDown).ShowGlowEffect();
            SoundConfig.getInstance().PlaySoundLotteryTicketIdle();
            yield return Wait.RealSeconds(spinDuration / Looks);
        }
        foreach (int slot in m_Drawn) lotteryItems[slot].ShowGlowEffect();
        SoundConfig.getInstance().PlaySoundLotteryTicketIdle();
        yield return Wait.RealSeconds(SecondsOfPick);
    }

    protected override void Land(BaseResponse answer)
    {
        foreach (int slot in m_Drawn) Turn(slot);
        UpdateRewardItems();
    }

    protected override IEnumerator<Wait> IOpen(BaseResponse answer)
    {
        yield return Wait.RealSeconds(SecondsOfTurning);
    }

    static async Task PresentTurned(BaseResponse answer)
    {
        await Later.RealSeconds(SecondsOfTurning);
        await new RewardShower(answer.GetReward()).ShowReward();
    }

    BaseResponse Keep(BaseResponse answer, List<int> drawn, string rewardId)
    {
        if (answer.success <= 0) return answer;

        m_Drawn = drawn;
        m_FaceDown.Clear();
        m_FaceDown.AddRange(lotteryItems.Where(ticket => !ticket.IsOpen));
        QLGameLog.LogEvent(QLGameLogCode.season_event_spin, ("reward_id", rewardId));
        return answer;
    }

    void Turn(int slot)
    {
        lotteryItems[slot].FlipLottery();
        SoundConfig.getInstance().PlaySoundLotteryTicketPick();
    }

    // The last claim has cleared the board; whoever left the festival meanwhile finds the new one when he is back.
    void BeginRound()
    {
        if (!IsLive) return;

        if (Board.list_lottery_reward.Count == 0) ReloadRound();
        UpdateUI();
    }

    /// <summary>Lays out the board that is stored, or deals one.</summary>
    void ReloadRound()
    {
        if (SeasonEventUtils.GetSeasonEventConfigModel() is not { _EventCode: { } code }) return;

        var lines = DBHelper.GetListSeasonEventLotteryRewardModel(code, lotteryRewardItems.Length);
        foreach (var (place, cell) in lotteryRewardItems.Index()) cell.SetReward(lines.ElementAtOrDefault(place), this);
        lotteryItems = m_Board.SetItems(DBHelper.GetListSeasonEventLotteryModel(code, Tickets),
            (SeasonEventLotteryTicketItem cell, SeasonEventLotteryTicketModel ticket) => cell.SetReward(ticket, this));
    }

    void UpdateRewardItems() => Array.ForEach(lotteryRewardItems, static cell => cell.UpdateUI());

    void UpdateStatus()
    {
        // What a running play has completed is not to be seen before its tickets are.
        if (IsPlaying) return;

        UpdateRewardItems();
        btnClaimAll.SetActive(IsRoundOver);
        m_Lines.SetTerm("SeasonEvent/lottery_lines", $"{Board.list_completed_lottery_reward.Count}/{OfflineLogic.LinesInRound}");
        foreach (var ticket in lotteryItems) ticket.SetDisableTicket(IsRoundOver);
    }
}
