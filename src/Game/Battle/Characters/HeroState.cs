namespace Gildrun.Battle.Characters;

/// <summary>What a hero is doing; in <see cref="Die"/> and <see cref="Win"/> nothing hurts him.</summary>
public enum HeroState { None, Idle, Run, Die = 7, Win, Dance = 10 }
