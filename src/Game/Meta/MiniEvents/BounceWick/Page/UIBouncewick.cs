/*
 * Ties the page to the world of the ball game, which it makes in OnCreate, shows and hides along
 * with itself, and destroys at its own end. A click on play asks OfflineLogic for a play, by token
 * or by ad, and both answers end in Begin, which starts the game or offers more plays. FitView
 * gives the world the size of the view and shows the picture it returns, and PointInWorld and
 * PointOnPage translate between the two by the same area and camera.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The ball game on its page: the window into its world, and the words and buttons around that.</summary>
public sealed partial class UIBouncewick : Component
{
    const string FieldTag = "BouncewickPlayGround";
    const MiniEventType Game = MiniEventType.BounceWick;

    [Child] Image m_View = null!;
    [Child] MiniEventRewardProgressBar progressBar = null!;
    [Child] PriceButton m_BtnPlay = null!;
    [Child] CountBadge m_PlayBadge = null!;
    [Child] Label m_PlaysLeft = null!;

    public BouncewickGameController bouncewickGameController { get; private set; } = null!;

    /// <summary>Whether the pointer is over the field, and over nothing that lies on it.</summary>
    public bool HasPointer => Canvas.TopAt(Controls.Pointer)?.Tag == FieldTag;

    /// <summary>Whether something lies over the page.</summary>
    public bool IsCovered => !Canvas.Reaches(m_View.Rect);

    public Component PlayButton => m_BtnPlay;

    public Component SkillButton => btnUseSkill;

    static int Tokens => MiniEventUtils.GetTokens(Game);

    /// <summary>
    /// Without a record yet, no plays by ad are left.
    /// </summary>
    static int AdPlays => MiniEventUtils.GetRecord(Game)?.mini_event_ad_play ?? 0;

    public void UpdateUI()
    {
        progressBar.UpdateUI();
        m_BtnPlay.Refresh();
        m_PlayBadge.SetCalling(Tokens > 0);
        m_PlaysLeft.SetTerm("SeasonEvent/plays_left", AdPlays);
        // Plays by ad matter only once the tokens are used up, so their line stays hidden before
        // that.
        m_PlaysLeft.SetActive(Tokens == 0);
    }

    /// <summary>Where in the world a point of the interface lies.</summary>
    public Vector2 PointInWorld(Vector2 point)
    {
        var area = m_View.Rect.CanvasArea;
        // The point becomes a share of the view's area, then a place on the camera's screen: the
        // middle of the view is half the camera's size, however large the view is on the page.
        // PointOnPage takes the same steps backwards.
        return bouncewickGameController.gameCamera.ScreenToWorld(area.ShareAt(point) * bouncewickGameController.gameCamera.Size);
    }

    /// <summary>Where on the page a point of the world is seen.</summary>
    public Vector2 PointOnPage(Vector2 point)
    {
        var area = m_View.Rect.CanvasArea;
        var camera = bouncewickGameController.gameCamera;
        return area.At(camera.WorldToScreen(point) / camera.Size);
    }

    public void OnClickStartGame()
    {
        // A second click after the play has begun must not spend another token.
        if (bouncewickGameController.CurrentState != BouncewickGameState.Ready) return;
        if (Tokens > 0) Begin(OfflineLogic.PlayBounceWickGameByToken());
        else DoPlayBounceWickByWatchAd().Forget("A play for an ad");
    }

    public void CastSkill() => bouncewickGameController.playerController.CastSkill();

    protected override void OnCreate()
    {
        bouncewickGameController = BouncewickGameController.Make(this);
        m_View.Object.GetOrAdd<PlayHold>().IsPlaying = () => bouncewickGameController.IsPlaying;
        // The price is asked for anew through this function. With 0 tokens and 2 plays by ad it is
        // an ad; with 0 of both it is a token again, and the click then leads to a refusal.
        m_BtnPlay.Show(() => Tokens == 0 && AdPlays > 0 ? Price.Ad(OfflineLogic.BounceWickAd) : Price.Of(RewardType.mini_event_bouncewick_token, 1));
    }

    protected override void OnEnable()
    {
        FitView();
        bouncewickGameController.Object.Show();
        Screen.Resized += FitView;
        Platform.Quitting += EndUnseen;
    }

    protected override void OnDisable()
    {
        // Both events outlive the page, so each subscription in OnEnable needs its counterpart
        // here, or a hidden page would still be called, and twice after the next opening.
        Screen.Resized -= FitView;
        Platform.Quitting -= EndUnseen;
        bouncewickGameController.Object.Hide();
    }

    protected override void OnDestroy() => bouncewickGameController.Object.Destroy();

    async Task DoPlayBounceWickByWatchAd() => Begin(await OfflineLogic.PlayBounceWickGameByWatchAd());

    void Begin(BaseResponse answer)
    {
        const float ToastSeconds = 1.5f;
        // An ad takes a while, and the page may be gone by the time its answer arrives.
        if (!IsLive) return;
        if (answer.success > 0)
        {
            bouncewickGameController.UpdatePhase(BouncewickGameState.StartGame);
            Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
            return;
        }
        // Every refusal brings up the offer; the toast is added only where tokens or plays by ad
        // have run out.
        PopupMiniEventOffer.getInstance().Show(Game);
        if (answer.error_code is ErrorCode.MINI_EVENT_NOT_ENOUGH_TOKEN or ErrorCode.MINI_EVENT_NOT_AD_PLAY_TIME)
            Toast.Show(Texts.Of("MiniEvent/no_token_left"), ToastSeconds);
    }

    /// <summary>Whoever closes the window in the middle of a play is paid as if he had ended it.</summary>
    void EndUnseen() => bouncewickGameController.EndGame(isWatched: false);

    void FitView()
    {
        // The layout has to be settled first, or the world would be fitted to a size the view no
        // longer has.
        Layouts.Rebuild();
        m_View.Picture = bouncewickGameController.FitView(m_View.Rect.Size);
    }
}
