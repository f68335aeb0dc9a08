namespace Gildrun.Net.Account;

/// <summary>How many invited players have joined.</summary>
public sealed class RefListData
{
    public int number;
}
