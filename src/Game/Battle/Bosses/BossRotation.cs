namespace Gildrun.Battle.Bosses;

/// <summary>The round that a boss goes through: it moves, makes one of its attacks, rests, and moves again.</summary>
public sealed record BossRotation
{
    public required BossStep Move { get; init; }

    /// <summary>One is drawn after each move; what stands here twice comes twice as often.</summary>
    public BossStep[] Attacks { get; init; } = [];

    /// <summary>Without it, the next move follows the attack at once.</summary>
    public BossStep? Rest { get; init; }

    /// <summary>The one attack that it rests after, if not after each.</summary>
    public BossBehavior? RestsOnlyAfter { get; init; }

    /// <summary>How a fight begins, if not with the usual move.</summary>
    public BossStep? Opening { get; init; }

    /// <summary>Whether a mark over its head tells that the move is about to end in an attack.</summary>
    public bool RaisesAlarm { get; init; } = true;

    public BossStep After(BossBehavior? previous)
    {
        if (previous is null) return Opening ?? Move;
        if (previous == Move.Behavior && Attacks.Length > 0) return Dice.Pick(Attacks);
        if (RestsOnlyAfter is not null && previous != RestsOnlyAfter) return Move;
        return previous == Rest?.Behavior ? Move : Rest ?? Move;
    }
}
