/*
 * Sells a match and hands over to the yard once it is paid. A click goes through m_Payment to
 * DoPlayWhackAMole, which books the play and starts the yard only on success. The yard reports
 * back through onGameOver, and UpdateUI redraws everything from the yard's state and the player's
 * data, keeping none of its own.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The game's side of the page of the thieves: the chests, what a match costs, and the yard.</summary>
public sealed class WhackAMolePlayPanel : Component
{
    const string AdPlace = "whack_a_mole_play_ad";
    const MiniEventType Game = MiniEventType.WhackAMole;

    readonly PlayPayment m_Payment = new(Game, AdPlace);

    [Child] public MoleHolePlayField moleHolePlayField = null!;
    [Child] MiniEventRewardProgressBar miniEventRewardProgressBar = null!;
    [Child] PriceButton btnPlay = null!;
    [Child] SceneObject m_Ready = null!;
    [Child] SceneObject m_Playing = null!;
    [Child] SceneObject btnX2Score = null!;
    [Child] SceneObject x2ScoreIcon = null!;
    [Child] Label txtChancesCount = null!;
    [Child] TimeLeft txtChancesTime = null!;

    public bool IsPlaying => moleHolePlayField.isPlaying;

    public Button PlayButton => btnPlay.Button;

    public void UpdateUI()
    {
        // Without a mole table the whole panel disappears, and the rest of the update is skipped.
        Object.SetActive(moleHolePlayField.IsReady);
        if (!moleHolePlayField.IsReady) return;

        bool hasDouble = MiniEventUtils.IsBoughtX2MiniEventOffer(Game);
        m_Ready.SetActive(!IsPlaying);
        m_Playing.SetActive(IsPlaying);
        btnX2Score.SetActive(!hasDouble);
        x2ScoreIcon.SetActive(hasDouble);
        txtChancesCount.SetTerm("SeasonEvent/plays_left", MiniEventUtils.GetPlaysLeft(Game));
        miniEventRewardProgressBar.UpdateUI();
        // The chests' bar makes room while the prize is shown, although IsPlaying is still true
        // then.
        miniEventRewardProgressBar.SetActive(!moleHolePlayField.IsShowingPrize);
        btnPlay.Refresh();
    }

    public void OnClickPlayButton()
    {
        if (!IsPlaying) m_Payment.Start(this, DoPlayWhackAMole);
    }

    public void OnClickOpenWhackAMoleX2Offer() => PopupBuyX2MiniEventOffer.getInstance().Show(Game, _ => UpdateUI());

    protected override void OnCreate()
    {
        // The deal is passed as a function, so each evaluation reads afresh whether an ad or one
        // token pays, and whether any plays are left.
        btnPlay.Show(() => new Deal(m_Payment.IsForAd ? Price.Ad(AdPlace) : Price.Of(RewardType.mini_event_whackamole_token, 1))
        {
            Locked = MiniEventUtils.GetPlaysLeft(Game) < 1 ? "MiniEvent/out_of_dice" : null,
        });
        // The yard clears isPlaying before it raises this event, so whoever redraws on the message
        // finds the panel ready for another match.
        moleHolePlayField.onGameOver += _ =>
        {
            Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
            // IsPlaying goes in as a function because a new match may begin while the offers are
            // still being checked.
            m_Payment.CheckShowOffers(this, () => IsPlaying).Forget("The offers after the last match");
        };
    }

    protected override void OnEnable()
    {
        txtChancesTime.Format = MyUtils.FormatTimeSecondsSimple;
        txtChancesTime.UntilNextDay();
    }

    BaseResponse DoPlayWhackAMole(bool byAd)
    {
        var answer = OfflineLogic.PlayWhackAMole(byAd);
        // A refused payment must not start the yard; its answer goes back to the payment either
        // way.
        if (answer.success > 0) moleHolePlayField.OnClickStartGame();
        return answer;
    }
}
