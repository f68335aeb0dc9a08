namespace Gildrun.Battle.Characters;

/// <summary>Where a pet is hurt. It has two: its body, which enemies touch, and another one for their bullets.</summary>
public sealed class PetHitboxController : CompanionHitbox;
