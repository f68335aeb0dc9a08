namespace Gildrun.Data;

/// <summary>A dungeon that opens for <see cref="duration"/> days in every <see cref="day_repeat"/>.</summary>
public sealed class DBEvent : ConfigRow
{
    public string name_code = "";
    public DateTime start_date;
    public int day_repeat;
    public int duration;
    public int stamina;
    public int worldId;
    public int daily_cap;
    public int recharge_price;
    public int max_recharge;

    /// <summary>How many difficulties it has.</summary>
    public int difficult;

    public DBEVentData data = new();

    public override string getId() => name_code;
}
