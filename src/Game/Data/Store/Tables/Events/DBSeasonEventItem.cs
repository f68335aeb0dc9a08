namespace Gildrun.Data;

/// <summary>A prize in one of a season event's games of chance.</summary>
[RefreshedAs("season_event_item")]
public sealed class DBSeasonEventItem : SeasonEventRow
{
    public string item_id = "";
    public string category = "";
    public List<ItemRewardDataConfig> item_data = [];
    public SeasonEventItemData data = new();

    public override string getId() => $"{event_code}_{item_id}";
}

/// <summary>A prize's weight, and the line of the slot machine that pays it.</summary>
public sealed class SeasonEventItemData
{
    public float spin_rate;
    public SeasonEventSlotMachineRewardData? slot_machine_rewards;
}

/// <summary>A line of three symbols.</summary>
public sealed class SeasonEventSlotMachineRewardData
{
    public SlotMachineRewardSlotType item1;
    public SlotMachineRewardSlotType item2;
    public SlotMachineRewardSlotType item3;

    public SeasonEventSlotMachineRewardData Clone() => (SeasonEventSlotMachineRewardData)MemberwiseClone();
}

/// <summary>A symbol on the slot machine's reels.</summary>
public enum SlotMachineRewardSlotType
{
    Random,
    Acorn,
    Clover,
    Seashell,
    Snowflakes,
    Bell,
    Envelope,
    Jackpot,
}
