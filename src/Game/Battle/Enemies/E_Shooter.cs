namespace Gildrun.Battle.Enemies;

/// <summary>An enemy with a gun.</summary>
public class E_Shooter : E_Mover;
