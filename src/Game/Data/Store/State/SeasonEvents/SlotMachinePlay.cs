namespace Gildrun.Data;

/// <summary>What a play of the slot machine has drawn, from its payment until its prize is granted.</summary>
public sealed class SlotMachinePlay
{
    /// <summary>The row of the last draw, whose symbols are shown.</summary>
    public string reward_id = "";
    public SeasonEventSlotMachineRewardData symbols = new();

    /// <summary>The prizes of all draws but the last.</summary>
    public OfferData earlier = new();
    public OfferData last = new();

    /// <summary>The last reel has had its second turn.</summary>
    public bool is_rerolled;
}
