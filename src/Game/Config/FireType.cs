namespace Gildrun.Config;

/// <summary>How the bullets of one shot are spread: in a fan around the aim, or all round.</summary>
public enum FireType { None, SpreadShoot, RoundShoot }
