namespace Gildrun.Battle.Modes;

/// <summary>The banner that announces a boss or a huge wave.</summary>
public sealed class UIBossWarning : Component
{
    public void ShowWarning() { }

    public void ShowWarningBoss(string bossName = "") { }

    public void HideWarning() => Object.Hide();
}
