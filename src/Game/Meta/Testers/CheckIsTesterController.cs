using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Meta.Testers;

/// <summary>Shows or hides the panel for a tester who clicks the object that has it. For anybody else it does nothing.</summary>
public sealed class CheckIsTesterController : Control, IPressHandler
{
    public void OnPointerClick() => OnClickAva();

    public static void OnClickAva()
    {
        if (!GameUtils.IsTester()) return;

        Constants.CHEAT_MODE = true;
        if (UITestGame.IsShown)
        {
            UITestGame.getInstance().Hide();
            return;
        }
        UITestGame.getInstance().Show();
        UITestGame.getInstance().Expand();
    }
}

/// <summary>What is there for testers only.</summary>
public sealed class UITest : Component
{
    protected override void OnCreate() => Object.SetActive(Constants.TEST_MODE);
}
