namespace Gildrun.Rules;

/// <summary>Where an amount of experience takes the player, and what the levels on the way pay.</summary>
public readonly record struct LevelUpData(bool can_level_up, int next_level, long new_exp, int gold_reward, int ruby_reward, int stamina);
