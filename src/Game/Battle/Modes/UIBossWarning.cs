namespace Gildrun.Battle.Modes;

/// <summary>The banner that announces a boss or a huge wave.</summary>
public class UIBossWarning : Component;
