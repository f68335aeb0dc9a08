namespace Gildrun.Battle.Characters;

/// <summary>A decoy that draws every mob to itself.</summary>
public class HeroForcedIllusionController : Component;
