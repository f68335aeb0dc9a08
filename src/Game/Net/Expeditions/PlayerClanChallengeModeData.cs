/*
 * Holds one member's expedition entry, which arrives alone in PlayerClanChallengeModeResponse or
 * listed for the clan in ListPlayerClanChallengeModeResponse.
 */
namespace Gildrun.Net.Expeditions;

/// <summary>How one member stands in the expedition.</summary>
public sealed class PlayerClanChallengeModeData
{
    public int id;
    public int clan_id;
    public int season_number_id;
    public string player_uid = "";
    public int rank;
    public int total_medal;
    public int stage;
    public int can_play_challenge;
    public int slot_remain_phase3;
    public string createdAt = "";
    public string updatedAt = "";
    /// <summary>
    /// Starts as an object with an empty list, which reads as no chest claimed.
    /// </summary>
    public PlayerClanChallengeChestData reward_phase2 = new();
    public PlayerClanChallengeChestData reward_phase3 = new();
}
