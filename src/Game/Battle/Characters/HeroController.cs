namespace Gildrun.Battle.Characters;

/// <summary>A hero in battle.</summary>
public partial class HeroController : CharacterBase;
