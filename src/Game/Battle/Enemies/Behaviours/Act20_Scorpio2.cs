namespace Gildrun.Battle.Enemies.Behaviours;

/// <summary>A scorpion that spits one drop of venom, near or far, which stays on the ground as a puddle.</summary>
public class Act20_Scorpio2 : E_PoisonMarionetType;
