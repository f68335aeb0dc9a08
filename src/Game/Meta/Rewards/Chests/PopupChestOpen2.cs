/*
 * Runs the reveal from the opening to the answer that its caller awaits. Begin starts the chest or
 * a short timer, and both lead to ShowItemAfterAnim, which picks between the stage and the full
 * page. ClickNext works through the queue of unseen finds, and ShowAllItems ends that phase for
 * good. ClickOk sends the rewards flying, and RemovePopup closes, posts what follows and gives the
 * answer last.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>Reveals a reward, out of a chest or by itself: one thing at a time, then all on one page.</summary>
public sealed class PopupChestOpen2 : SingletonPopup<PopupChestOpen2>
{
    const float WaitWithoutChest = 0.2f, FlightSeconds = 0.25f, LightSeconds = 0.2f;
    const float ChestSinkSeconds = 0.3f, RiseFromChest = 400;
    const int MostEarlier = 5;

    // Who clicks on after paying sees what he has paid for. Several things are seen one by one, and again together.
    const float SecondsToSeeOne = 1;

    [Child] ChestAnimation chestAnimation = null!;
    [Child] SceneObject m_ChestMover = null!;
    [Child] SceneObject m_Beam = null!;
    [Child] Group m_Light = null!;
    [Child] SceneObject m_Centre = null!;
    [Child] FindStage m_Stage = null!;
    [Child] SceneObject m_Earlier = null!;
    [Child] RewardPage m_Page = null!;
    [Child] Button btnOk = null!;
    [Child] Button btnNext = null!;
    [Child] Button btnSkipAll = null!;
    [Child] Label txtNext = null!;

    Answer<OpenNextAction>? m_Answer;
    /// <summary>
    /// The page shows this converted list, while the queue may hold the unconverted one, so their
    /// lengths need not match.
    /// </summary>
    List<ItemRewardData> m_All = [];
    Queue<ItemRewardData> m_Unseen = [];
    float m_SecondsToSee;
    bool m_OpensChest, m_ShowsAll, m_SeesThemLand, m_IsLeaving;

    /// <summary>
    /// Turns false once ShowAllItems hides the chest; m_OpensChest keeps the fact for closing.
    /// </summary>
    bool HasChest => m_ChestMover.Active;

    /// <summary>Ends when the popup has closed; at once for an empty reward. <see cref="RewardShower"/> keeps the turns.</summary>
    /// <param name="seesThemLand">It stays until the things have flown home, so that they do not cross the popup that follows.</param>
    /// <param name="secondsToSee">The button that closes it comes so much later.</param>
    internal static Task<OpenNextAction> ShowAnimRevealAsync(
        BaseRewardData data, bool showAllItem, string animChest, bool seesThemLand, float secondsToSee)
    {
        var all = BaseRewardData.GetListItemRewardData(data, RewardResultType.Converted);
        // Checked before getInstance, so an empty reward brings up no popup and its caller goes
        // straight on.
        if (all.Count == 0) return Task.FromResult(OpenNextAction.None);

        var popup = getInstance();
        popup.m_All = all;
        popup.m_ShowsAll = showAllItem;
        popup.m_SecondsToSee = secondsToSee;
        popup.m_SeesThemLand = seesThemLand || PopupRate.IsNext;
        popup.m_Unseen = new(showAllItem ? all : BaseRewardData.GetListItemRewardData(data));
        var answer = popup.m_Answer = new Answer<OpenNextAction>(popup, fallback: OpenNextAction.None);
        popup.Begin(animChest);
        return answer.Task;
    }

    public void ClickNext()
    {
        // ShowAllItems hides this button, so a late click cannot build the page again.
        if (!btnNext.Object.Active) return;

        // The queue is empty while the last find is still on stage. With three finds, two clicks
        // bring the second and third, and the next one opens the page.
        if (m_Unseen.Count == 0) ShowAllItems();
        else
        {
            // Must come before the next find is presented, since that replaces the data of the
            // stage's cell.
            KeepAbove(m_Stage.Cell.data);
            SoundConfig.getInstance().PlaySoundOpenShopChestLoop();
            PopOneItemAndShow();
        }
    }

    public void ClickSkipAll() => ShowAllItems();

    public void ClickOk()
    {
        // Closing takes a moment; a second tap in that time would launch the rewards and schedule
        // the removal again.
        if (m_IsLeaving) return;

        m_IsLeaving = true;
        DoClose();
    }

    void DoClose()
    {
        // A single find is closed straight from the stage, without the page ever being shown.
        CountFXManager.ShowFXCountRewards(m_Page.Object.Active ? m_Page.CellsThatFly() : [m_Stage.Cell]);
        btnOk.SetActive(!m_SeesThemLand);
        Later.CallInRealTime(m_SeesThemLand ? CountFXManager.SecondsToLand : FlightSeconds, RemovePopup, Object);
    }

    public override void RemovePopup()
    {
        base.RemovePopup();
        if (m_OpensChest) Messages.Post(GameEvent.EVENT_CHEST_CLOSE);
        // An open pet popup with its feature still locked goes first; the rating is then not shown
        // here.
        bool isFirstPet = PopupPet.IsOpen && !GameFeaturesUtils.IsUnlockedFeature(GameFeature.EquipPet);
        if (isFirstPet) Messages.Post(GameEvent.EVENT_CHECK_EQUIP_PET_TUT);
        else if (PopupRate.IsNext) PopupRate.ShowRate();
        m_Answer?.Give(OpenNextAction.None);
    }

    void Begin(string animChest)
    {
        Show();
        SoundConfig.getInstance().PlaySoundOpenShopChest();
        m_OpensChest = animChest != "";
        m_ChestMover.SetActive(m_OpensChest);
        if (!HasChest)
        {
            Later.CallInRealTime(WaitWithoutChest, ShowItemAfterAnim, Object);
            return;
        }
        // Set before the opening starts, because ShowOpenAnim bursts at once if its clip cannot
        // play.
        chestAnimation.OnAnimEvent = ShowItemAfterAnim;
        chestAnimation.ShowOpenAnim(animChest);
    }

    void ShowItemAfterAnim()
    {
        // The chest makes room by sinking to its place; without one, the reward takes the middle.
        m_Light.FadeTo(1, LightSeconds).InRealTime();
        m_Beam.SetActive(HasChest);
        if (HasChest)
        {
            m_ChestMover.MoveLocalTo(Vector2.Zero, ChestSinkSeconds).InRealTime();
            m_ChestMover.ScaleTo(1, ChestSinkSeconds).InRealTime();
        }
        else m_Centre.LocalPosition = Vector2.Zero;

        bool isSingle = m_Unseen.Count == 1;
        // One find goes on stage even when all were asked for at once. An empty queue goes to the
        // page, as conversion may list things that the plain list lacks.
        if (!isSingle && (m_ShowsAll || m_Unseen.Count == 0))
        {
            ShowAllItems();
            return;
        }
        PopOneItemAndShow();
        // Raised before ShowButtons reads it: a wait of 0 becomes 1 second, one of 3 stays 3.
        if (isSingle) m_SecondsToSee = Math.Max(m_SecondsToSee, SecondsToSeeOne);
        ShowButtons(canClose: isSingle);
    }

    void PopOneItemAndShow()
    {
        m_Stage.Present(m_Unseen.Dequeue(), HasChest ? RiseFromChest : 0);
        txtNext.SetNumber(m_Unseen.Count);
        MyUtils.ShowNoticeOnObject(btnNext.Object, m_Unseen.Count > 0);
    }

    void KeepAbove(ItemRewardData find)
    {
        // The row holds five; the oldest leaves at once to make room for the sixth.
        if (m_Earlier.Children.Count == MostEarlier) m_Earlier.Children[0].DestroyNow();
        if (OfferMgr.CreateRewardItem(m_Earlier) is not { } cell) return;

        cell.SetData(find);
        cell.Object.Grow();
    }

    void ShowAllItems()
    {
        m_Unseen.Clear();
        m_Stage.Object.Hide();
        m_Earlier.Hide();
        SoundConfig.getInstance().PlaySoundGetItem();
        m_Beam.Hide();
        // The page answers whether the chest may stay in view beside it.
        if (!m_Page.Show(m_All, overChest: HasChest)) m_ChestMover.Hide();
        ShowButtons(canClose: true);
    }

    void ShowButtons(bool canClose)
    {
        // Without a wait the button is there at once; otherwise it stays hidden until the timer
        // lets it grow.
        btnOk.Object.SetActive(canClose && m_SecondsToSee == 0);
        if (canClose && m_SecondsToSee > 0) Later.CallInRealTime(m_SecondsToSee, () => btnOk.Object.Grow(), Object);
        btnNext.Object.SetActive(!canClose);
        btnSkipAll.Object.SetActive(!canClose);
    }
}

/// <summary>Where the player wants to go after seeing a reward.</summary>
public enum OpenNextAction { None, GoToChest, ChangeItem }
