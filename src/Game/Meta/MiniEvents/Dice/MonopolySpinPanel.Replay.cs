using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

// The replay of a roll. All of it is decided and stored before, so that it can be skipped or lost at any moment.
public sealed partial class MonopolySpinPanel
{
    const string Idle = "idle", Standing = "idle_no_weapon", Running = "run_no_weapon", Click = "click";
    const float StepToastSeconds = 1.5f, StepToastPause = 0.5f;
    const int FirstSlotToTheRight = 10;

    /// <summary>The seconds of one slot's walk.</summary>
    public float m_MoveDuration = 0.34f;

    /// <summary>The pause before and after a prize.</summary>
    public float m_DelayShowReward = 1;

    [Child] SceneObject playerGO = null!;
    [Child] Figure playerAnim = null!;
    [Child] Figure btnRollAnim = null!;
    [Child] Figure diceAnim = null!;
    [Child] Label txtDiceNumber = null!;

    Routine? m_Replay;
    MonopolyRollResponse? m_Roll;
    string? currentHeroModel;

    /// <summary>The prize that has still to be shown; taken by whoever shows it.</summary>
    BaseResponse? m_Prize;

    Task m_PrizeSeen = Task.CompletedTask;

    /// <summary>Where the hero is drawn, which trails the stored slot while he walks.</summary>
    public int currentSlot { get; private set; }

    /// <summary>From a roll until its replay ends or is skipped. One that was broken off waits for the next press.</summary>
    public bool IsPlaying => m_Roll is not null;

    /// <summary>The face of the roll that is shown; 0 between two.</summary>
    public int Face => m_Roll?.dice_number ?? 0;

    /// <summary>Ends the replay at once: the hero stands where he belongs, and the prize is shown.</summary>
    public void SkipMovement()
    {
        if (!IsPlaying) return;

        m_Replay?.Stop();
        EndReplay();
    }

    protected override IEnumerable<string> Check() => diceAnim.Lacks(Idle, "roll_1", "roll_6");

    /// <summary>Throws the die. Only that needs the buzzer.</summary>
    MonopolyRollResponse DoRollDice(MonopolyBoard board, bool byAd)
    {
        var answer = OfflineLogic.RollMonopoly(board, byAd);
        if (answer.success > 0)
        {
            btnRollAnim.Play(Click);
            btnRollAnim.Queue(Idle, loop: true);
        }
        return Begin(answer);
    }

    MonopolyRollResponse Begin(MonopolyRollResponse answer)
    {
        if (answer.success <= 0) return answer;

        m_Roll = answer;
        m_Prize = answer.data is null ? null : answer;
        m_Replay = Run(IReplay(answer));
        return answer;
    }

    IEnumerator<Wait> IReplay(MonopolyRollResponse roll)
    {
        string clip = $"roll_{roll.dice_number}";
        diceAnim.Play(clip, blend: 0);
        SoundConfig.getInstance().PlaySoundDiceRoll();
        yield return Wait.Seconds(diceAnim.SecondsOf(clip));
        txtDiceNumber.Text = $"{roll.dice_number}";
        txtDiceNumber.Object.PunchScale(0.5f, 0.3f);

        foreach (var (place, step) in roll.steps.Index())
        {
            if (place > 0)
            {
                bool isLucky = step.Direction == SpinMoveDirection.Forward;
                Toast.Show(Texts.Of(isLucky ? "MiniEvent/lucky_slot_forward" : "MiniEvent/lucky_slot_backward"), StepToastSeconds);
                yield return Wait.Seconds(StepToastPause);
            }
            playerAnim.Play(Running, loop: true);
            yield return Wait.For(MoveToSlot(step));
            playerAnim.Play(Standing, loop: true);
        }
        yield return Wait.RealSeconds(m_DelayShowReward);
        ShowRewards();
        yield return Wait.RealSeconds(m_DelayShowReward);
        EndReplay();
    }

    /// <summary>Walks slot by slot, also past the start.</summary>
    IEnumerator<Wait> MoveToSlot(MonopolyStep step)
    {
        bool isForward = step.Direction == SpinMoveDirection.Forward;
        while (currentSlot != step.Slot)
        {
            int next = MonopolyBoard.Wrap(currentSlot + (isForward ? 1 : -1));
            yield return Wait.For(playerGO.MoveLocalTo(PlaceOf(next), m_MoveDuration).Eased(Ease.InOutSine));
            currentSlot = next;
            UpdateFaceDirection();
            m_Slots[next].Object.PunchScale(0.08f, 0.2f, swings: 1);
            if (next == 0 && isForward) SoundConfig.getInstance().PlaySoundDiceLap();
            else SoundConfig.getInstance().PlaySoundDiceStep();
        }
    }

    void EndReplay()
    {
        m_Roll = null;
        Rest();
        ShowRewards();
        Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
        OfferMore().Forget("The offers after the last roll");
    }

    async Task OfferMore()
    {
        await m_PrizeSeen;
        await m_Payment.CheckShowOffers(this, () => IsPlaying);
    }

    /// <summary>Puts hero and die where the stored game has them.</summary>
    void Rest()
    {
        // A step that was begun would still lead him on.
        Tween.KillAll(playerGO);
        currentSlot = MonopolyBoard.Wrap(State.current_slot);
        playerGO.LocalPosition = PlaceOf(currentSlot);
        playerAnim.Play(Standing, loop: true);
        diceAnim.Play(Idle, loop: true);
        txtDiceNumber.Text = "";
        UpdateFaceDirection();
    }

    void ShowRewards()
    {
        if (m_Prize is not { } prize) return;

        m_Prize = null;
        m_PrizeSeen = Claiming.Show(prize);
    }

    /// <summary>Dresses the piece as the player's hero.</summary>
    void ReloadPlayer()
    {
        if (DBHelper.GetCurrentHero() is not { } hero || hero.m_NameCode == currentHeroModel) return;
        if (Assets.Find<FigureData>(hero.m_NameCode) is not { } look)
        {
            Log.Error($"There is no figure of the hero {hero.m_NameCode}");
            return;
        }
        playerAnim.Data = look;
        playerAnim.Play(Standing, loop: true, blend: 0);
        currentHeroModel = hero.m_NameCode;
    }

    // The ring begins in the lower right corner, and its first half runs along the bottom and up the left.
    void UpdateFaceDirection() => playerAnim.FacesLeft = currentSlot < FirstSlotToTheRight;

    Vector2 PlaceOf(int slot) => m_Slots[slot].Object.LocalPosition;
}
