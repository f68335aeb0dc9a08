/*
 * Plays three reels, may offer one more turn of the last, and then grants the prize. Ask sends the
 * play; RunAnimSpin stores the answer with Take and rolls the reels towards m_Line; IOpen shows
 * the win, asks about the reroll and tells of the result; Settle brings everything to rest and
 * collects the prize. m_Line and m_Prize carry the result between these steps, and an accepted
 * reroll replaces both. The machine's clips change through SetState, which ignores a state that
 * already holds.
 */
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
/// The slot machine. Its prize is stored when the play is paid, and granted when the reels have come to rest: until then a pair can turn
/// its last reel once more.
/// </summary>
public sealed class SeasonEventSlotMachinePanel : SeasonEventMiniGamePanel
{
    const int MostInTray = 3;
    const float Pace = 0.6f, SecondsToShine = 0.2f;
    const string Turning = "spin", Resting = "idle", Paying = "receive_reward";

    [Child] SeasonEventSlotMachineSpinItem[] m_Reels = [];
    [Child] Figure m_AnimSlotMachine = null!;
    [Child] Figure m_AnimBlowEffect = null!;
    [Child] SceneObject m_Hint = null!;
    [Child] SceneObject m_Asked = null!;
    [Child] Image[] m_AskedSigns = [];
    [Child] Row m_Tray = null!;

    SeasonEventSlotMachineRewardData m_Line = new();
    OfferData? m_Prize;
    /// <summary>
    /// True from the question until the hub is on top again; CanSkip is false meanwhile, so that
    /// the play isn't skipped past an open question.
    /// </summary>
    bool m_IsAsking;

    public SlotMachineState currentState { get; private set; }

    /// <summary>How the line that is or will be shown is told of.</summary>
    public SlotMachineState resultState => m_Line switch
    {
        _ when m_Line.item1 != m_Line.item2 => SlotMachineState.ShowGoldEffect,
        _ when m_Line.item2 != m_Line.item3 => SlotMachineState.ShowTokenEffect,
        { item1: SlotMachineRewardSlotType.Jackpot } => SlotMachineState.Jackpot,
        _ => SlotMachineState.ShowMoreTokenEffect,
    };

    /// <summary>
    /// Follows resultState, where the first mismatch decides: Acorn, Acorn, Bell is a pair and
    /// gives result_2, but Bell, Acorn, Acorn gives result_0, since the first two differ.
    /// </summary>
    string ResultClip => resultState switch
    {
        SlotMachineState.ShowGoldEffect => "result_0",
        SlotMachineState.ShowTokenEffect => "result_2",
        SlotMachineState.ShowMoreTokenEffect => "result_3",
        _ => "jackpot",
    };

    // Both games watch their ads in the same place.
    protected override string AdPlace => "season_event_lottery_play_ad";

    protected override bool CanSkip => !m_IsAsking;

    protected override bool OpensWhenSkipped => false;

    public void OnClickShowSlotMachineGuide() => PopupSlotMachineRule.Open();

    protected override BaseResponse Ask(int plays, bool byAd)
    {
        var answer = byAd ? OfflineLogic.PlaySeasonEventSlotMachineByAd() : OfflineLogic.PlaySeasonEventSlotMachineMany(plays);
        if (answer.success > 0 && byAd) QLGameLog.LogEvent(QLGameLogCode.season_event_spin, ("reward_id", answer.reward_id));
        return answer;
    }

    protected override IEnumerator<Wait> RunAnimSpin(BaseResponse answer)
    {
        // Comes first, as the reels below are set from m_Line.
        Take((SeasonEventSlotMachinePlayResponse)answer);
        m_Tray.Object.Hide();
        SetState(SlotMachineState.Spinning);
        m_Reels[0].SetSpinItem(m_Line.item1);
        m_Reels[1].SetSpinItem(m_Line.item2);
        m_Reels[2].SetSpinItem(m_Line.item3);
        // Just the last reel's routine is awaited, so the last in the array must also be the last
        // to stop, by its animDelay.
        Routine? last = null;
        foreach (var reel in m_Reels) last = reel.AnimSpin(reel.animDelay);
        yield return Wait.For(last);
    }

    protected override void Land(BaseResponse answer) => Array.ForEach(m_Reels, static reel => reel.SkipAnim());

    protected override IEnumerator<Wait> IOpen(BaseResponse answer)
    {
        yield return Wait.For(PlayAnimReceiveReward());
        if (OfflineLogic.CanRerollSlotMachine())
        {
            m_IsAsking = true;
            var reroll = ShowRerollPopup();
            yield return Wait.For(reroll);
            // Whoever lacks the rubies is offered some first.
            yield return Wait.Until(static () => PopupManager.Top is PopupSeasonEventSpin);
            m_IsAsking = false;
            if (reroll.Result)
            {
                // Take has already put the new line into m_Line. The first two reels are left
                // alone; the last needs a new strip before it rolls, since AnimSpin stops at
                // whatever sign the strip ends with.
                SetState(SlotMachineState.Reroll);
                m_Reels[^1].SetSpinItem(m_Line.item3);
                yield return Wait.For(m_Reels[^1].AnimSpin(delay: 0));
                yield return Wait.For(PlayAnimReceiveReward());
            }
        }
        SetState(resultState);
        ShowTray();
        // The clip runs at Pace, so its length is divided by it: at 0.6 a clip of 1.2 seconds
        // takes 2.
        yield return Wait.RealSeconds(m_AnimBlowEffect.SecondsOf(ResultClip) / Pace);
    }

    /// <summary>
    /// The answer of the play isn't used: what is returned comes from granting the stored prize.
    /// SkipAnim puts the reels at the end of their strips even if one was still rolling.
    /// </summary>
    protected override BaseResponse Settle(BaseResponse answer)
    {
        Array.ForEach(m_Reels, static reel => reel.SkipAnim());
        SetState(SlotMachineState.Idle);
        ShowTray();
        return OfflineLogic.GrantSlotMachinePrize();
    }

    protected override IEnumerable<string> Check() =>
        [.. m_AnimSlotMachine.Lacks(Resting, Turning, Paying),
         .. m_AnimBlowEffect.Lacks(Resting, Turning, "result_0", "result_2", "result_3", "jackpot")];

    IEnumerator<Wait> PlayAnimReceiveReward()
    {
        SetState(SlotMachineState.ReceiveReward);
        yield return Wait.RealSeconds(SecondsToShine);
    }

    void Take(SeasonEventSlotMachinePlayResponse answer)
    {
        m_Line = answer.slot_machine_rewards ?? new();
        m_Prize = answer.reward_offer_data;
    }

    /// <summary>
    /// Without a prize the tray is shown empty; of more than three rewards the first three appear.
    /// </summary>
    void ShowTray()
    {
        m_Hint.Hide();
        m_Tray.Object.Show();
        m_Tray.SetItems((m_Prize?.GetListItemRewardData() ?? []).Take(MostInTray), static (Label label, ItemRewardData reward) =>
        {
            label.Icon = RewardLook.Of(reward).Icon;
            label.Text = AbbrevationUtils.AbbreviateNumber(reward.count);
        });
    }

    void SetState(SlotMachineState state)
    {
        // Setting the current state again would restart its clip and sound.
        if (state == currentState) return;

        currentState = state;
        switch (state)
        {
            case SlotMachineState.Idle:
                Animate(Resting, Resting);
                break;
            case SlotMachineState.Spinning or SlotMachineState.Reroll:
                SoundConfig.getInstance().PlaySoundSlotMachineSpin();
                Animate(Turning, Turning);
                break;
            case SlotMachineState.ReceiveReward:
                SoundConfig.getInstance().PlaySoundSlotMachineCollect();
                Animate(Paying, Resting);
                break;
            default:
                if (state == SlotMachineState.Jackpot) SoundConfig.getInstance().PlaySoundJackpot();
                // Only the effect changes here; the machine keeps the clip it had, which after
                // ReceiveReward is the paying one. ResultClip goes by m_Line and not by the state
                // passed in, so callers pass resultState.
                m_AnimBlowEffect.Play(ResultClip, blend: 0).AtSpeed(Pace);
                break;
        }
    }

    void Animate(string machine, string effect)
    {
        m_AnimSlotMachine.Play(machine, loop: true).AtSpeed(machine == Resting ? Pace : 1);
        m_AnimBlowEffect.Play(effect, loop: true, blend: 0).AtSpeed(Pace);
    }

    /// <summary>Answers whether the last reel turns again. If it does not, the line that is shown stays the result.</summary>
    async Task<bool> ShowRerollPopup()
    {
        // The question covers the reels, so it shows what is on them.
        foreach (var (place, sign) in new[] { m_Line.item1, m_Line.item2, m_Line.item3 }.Index())
            m_AskedSigns[place].Picture = SlotSigns.PictureOf(sign);
        var question = new ConfirmItemData
        {
            deal = Price.Ruby(OfflineLogic.SlotMachineRerollPrice),
            text_code = "buy_re_roll_slot_machine",
            keepsText = true,
        };
        // A refusal ends here, without asking for the reroll.
        return await PopupConfirmRuby.ShowAsync(m_Asked, question) && OnRerollLastColumn();
    }

    /// <summary>
    /// Takes the new line and prize only from an accepted answer. Too few rubies opens the shortage
    /// offer instead, and IOpen waits until the hub is on top before it goes on with the line it
    /// had.
    /// </summary>
    bool OnRerollLastColumn()
    {
        var answer = OfflineLogic.SeasonEventSlotMachineRerollLastColumn(m_Line);
        if (answer.error_code == ErrorCode.EVENT_NOT_ENOUGH_RUBY) Shortage.Show(Price.Ruby(OfflineLogic.SlotMachineRerollPrice));
        else if (Claiming.Accept(answer)) Take(answer);
        return answer.success > 0;
    }
}
