using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The answer to a roll of the dice board: the face, every stop on the way, and the prize of the last.</summary>
public sealed class MonopolyRollResponse : DataResponse<BaseRewardData>
{
    public int dice_number;
    public int laps;
    public List<MonopolyStep> steps = [];
}

/// <summary>A stop of a roll, and the way to it. All after the first come from a surprise slot.</summary>
public sealed record MonopolyStep(int Slot, SpinMoveDirection Direction);

/// <summary>The ways around the ring of the dice board.</summary>
public enum SpinMoveDirection { Forward, Backward }
