namespace Gildrun.Net.Account;

/// <summary>A name as the server accepted it.</summary>
public sealed class CheckNameData
{
    public string name = "";
}
