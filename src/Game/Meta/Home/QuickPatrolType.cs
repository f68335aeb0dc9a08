namespace Gildrun.Meta.Home;

/// <summary>What a quick patrol is paid with.</summary>
public enum QuickPatrolType { Stamina, Ad, Ruby }
