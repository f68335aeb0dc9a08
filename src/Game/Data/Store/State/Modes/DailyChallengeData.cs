namespace Gildrun.Data;

/// <summary>Today's daily challenge and how far the player got.</summary>
public sealed class DailyChallengeData
{
    const int Maps = 7;

    public int advantage;
    public int disadvantage;
    public int roundCleared;
    public int challenge_map = 1;
    public bool first_show_in_day;
    public List<int> list_chest_claimed = [];
    public Dictionary<string, PlayerDailyChallengeChestData> daily_challenge_chest_data = [];

    /// <summary>Whether a day was drawn that this version of the game can play.</summary>
    public bool Validate() =>
        advantage > 0 && Enum.IsDefined((DailyChallengeAdvantage)advantage)
        && disadvantage > 0 && Enum.IsDefined((DailyChallengeDisadvantage)disadvantage)
        && challenge_map > 0;

    /// <summary>Draws a new day and clears the progress.</summary>
    public void ResetData()
    {
        advantage = Dice.Range(1, Enum.GetValues<DailyChallengeAdvantage>().Length);
        disadvantage = Dice.Range(1, Enum.GetValues<DailyChallengeDisadvantage>().Length);
        challenge_map = Dice.Range(1, Maps + 1);
        roundCleared = 0;
        first_show_in_day = false;
        list_chest_claimed.Clear();
        daily_challenge_chest_data.Clear();
    }

    public PlayerDailyChallengeChestData GetDailyChallengeChestData(int chestNumber) =>
        daily_challenge_chest_data.GetOrNew($"Chest-{chestNumber}");

    public void UpdateDailyChallengeChestData(PlayerDailyChallengeChestData chestData, int chestNumber) =>
        GetDailyChallengeChestData(chestNumber).UpdateChest(chestData);

    /// <summary>False when the chest was open already.</summary>
    public bool OpenChest(int number) => list_chest_claimed.AddOnce(number);
}

/// <summary>The state of one chest of the daily challenge.</summary>
public sealed class PlayerDailyChallengeChestData : PrizeState
{
    public void UpdateChest(PlayerDailyChallengeChestData? chestData) => Merge(chestData);
}

/// <summary>What the daily challenge gives the hero.</summary>
public enum DailyChallengeAdvantage
{
    None,
    ATKUp,
    DoubleHP,
}

/// <summary>What the daily challenge sets against the hero.</summary>
public enum DailyChallengeDisadvantage
{
    None,
    Challenge1,
    Challenge2,
    Challenge3,
    Shielded,
    ExplosiveDeath,
    Blackout,
}
