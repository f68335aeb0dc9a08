namespace Gildrun.Data;

/// <summary>How often one way to buy stamina was used in one period.</summary>
public sealed class DBPlayerStamina : PlayerRow
{
    public int staminaId;
    public string time_frame = "";
    public int count;

    public override string getId() => $"{staminaId}_{time_frame}";
}
