using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Where an amount of experience takes the player, and what the levels on the way pay.</summary>
public readonly record struct LevelUpData(bool can_level_up, int next_level, long new_exp, OfferData rewards)
{
    public int gold_reward => rewards.gold;
    public int ruby_reward => rewards.ruby;
    public int stamina => rewards.stamina;
}
