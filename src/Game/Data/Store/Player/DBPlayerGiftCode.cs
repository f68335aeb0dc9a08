namespace Gildrun.Data;

/// <summary>A gift code that the player redeemed.</summary>
public sealed class DBPlayerGiftCode : PlayerRow
{
    public string name_code = "";
    public bool is_receive;

    public override string getId() => name_code;
}
