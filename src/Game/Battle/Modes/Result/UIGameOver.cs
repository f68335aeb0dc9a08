/*
 * Shows the game-over word for half a second and then swaps it for the buttons that lead on. Show
 * starts the routine IShow, which ends in ShowGameOverDialog; both buttons go through Leave, which
 * logs the change of screen and hides the popup before the next scene is opened.
 */
using Gildrun.Meta.Equipment;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A defeat without a result: first the word, and then the ways on.</summary>
public sealed class UIGameOver : SingletonPopup<UIGameOver>
{
    const float CaptionSeconds = 0.5f;
    const float ArrivalScale = 3, ArrivalSeconds = 0.1f;

    [Child] SceneObject txtGameOver = null!;
    [Child] SceneObject layoutAction = null!;

    public override void Show()
    {
        base.Show();
        // A routine left from an earlier Show would bring the buttons in too early over the new
        // caption.
        StopRoutines();
        Run(IShow());
    }

    public void OnClickHome()
    {
        Leave(SceneConfig.SCENE_HOME);
        SceneConfig.LoadScene(SceneConfig.SCENE_HOME, showLoading: true);
    }

    public void LevelUpHero()
    {
        Leave(SceneConfig.SCENE_EQUIPMENT);
        SceneEquipment.Open();
    }

    // By the real clock: whoever shows it may have stopped the game's.
    IEnumerator<Wait> IShow()
    {
        layoutAction.Hide();
        txtGameOver.Show();
        yield return Wait.RealSeconds(CaptionSeconds);
        ShowGameOverDialog();
    }

    void ShowGameOverDialog()
    {
        txtGameOver.Hide();
        layoutAction.Show();
        // Starts at three times its size and shrinks to 1 within a tenth of a second.
        layoutAction.LocalScale = new(ArrivalScale);
        layoutAction.ScaleTo(1, ArrivalSeconds).InRealTime();
    }

    void Leave(string toScene)
    {
        QLGameLog.LogScreen(toScene, SceneConfig.SCENE_STORY_MODE);
        Hide();
    }
}
