using Gildrun.Core;
using Gildrun.Services;
using Newtonsoft.Json;

namespace Gildrun.Data;

/// <summary>Everything about the player that has no table of its own, stored as one JSON text. Nothing here saves: callers do.</summary>
public sealed partial class DBUserProperty
{
    const int LongestStep = 0xFFFFF;

    // What tells which save goes on stands first in the text, so that it outlives one that breaks off.
    const int First = -2;

    /// <summary>
    /// Grows with each deed of the player, and tells his game at that moment from all others. What comes by itself, on each of his devices,
    /// leaves it as it is.
    /// </summary>
    [JsonProperty(Order = First)] public long revision;

    /// <summary>
    /// The revisions that the server's copy can have, as far as this save knows: the last that it confirmed, then those sent since.
    /// </summary>
    [JsonProperty(Order = First)] public List<long> server_revisions = [];

    /// <summary>When the player last did something in this game, in seconds since 1970.</summary>
    public long played_at;

    /// <summary>A name that the player chose and somebody else got, until he has been told.</summary>
    public string refused_name = "";

    public string? login_provider;
    public int login_day_count;
    public int is_tester;
    public DateTime init_time;
    public string user_segment = "";
    public int session_count;
    public string mail_rewards = "";
    public string mail_delete = "";
    public string mail_read = "";
    public string loginDate = "";
    public string save_game_progress = "";

    /// <summary>The uid of the chosen hero.</summary>
    public string current_hero = "";

    /// <summary>The keys and values of <see cref="UserData"/>.</summary>
    public Dictionary<string, string> user_property = [];

    public Dictionary<string, string> custom = [];
    public Dictionary<string, string> skins = [];
    public Dictionary<string, int> list_features_unlock = [];
    public Dictionary<string, int> list_new_perk_tut = [];
    public int talent_skip_count;
    public PatrolData patrol_data = new();
    public int first_Patrol;
    public int first_Patrol_hero;
    public int add_patrol_hero_slot;
    public int pet_additional_slot;
    public int first_unlock_trait = 1;
    public Dictionary<string, int> training_times = [];
    public Dictionary<string, int> training_pet_material_spend = [];
    public Dictionary<int, string> equipped_trait = [];

    /// <summary>For each pet, the trait in each slot.</summary>
    public Dictionary<string, Dictionary<int, string>> pet_trait = [];

    public List<int> trait_locked = [];
    public Dictionary<string, int> pet_trait_locked = [];
    public PlayerClanData clan_data = new();
    public Dictionary<int, int> referral_claimed = [];
    public int friend_have_request;
    public int friend_can_send_gift;
    public int friend_can_receive_gift;
    public List<string> friend_send_gift_list = [];
    public List<string> friend_claim_gift_list = [];
    public List<FriendGiftClaim> friend_gift_claims = [];

    /// <summary>The player has done something.</summary>
    public void CountDeed()
    {
        // By chance, so that two devices that go on from one game never reach the same number. The game's dice have no part in it.
        revision += 1 + (Guid.NewGuid().GetHashCode() & LongestStep);
        played_at = MyTimeManager.UnixSeconds;
    }

    public bool IsUnlockedFeature(GameFeature gameFeature) => list_features_unlock.GetValueOrDefault(gameFeature.ToString()) > 0;

    public void SetUnlockedFeature(GameFeature gameFeature) => list_features_unlock[gameFeature.ToString()] = 1;

    public MyUserSegment GetUserSegement() => Enums.Named(user_segment, MyUserSegment.Unknow);

    public void SetUserSegment(MyUserSegment segment) => user_segment = segment.ToString();

    public void SetTrait(int index, string petnamecode, string petID) => pet_trait.GetOrNew(petID)[index] = petnamecode;

    public void SetTraitLock(int index, bool is_locked)
    {
        if (is_locked) trait_locked.AddOnce(index);
        else trait_locked.Remove(index);
    }

    public bool IsClaimedReferralReward(int goal) => referral_claimed.GetValueOrDefault(goal) > 0;

    public void SetClaimedReferralReward(int goal, int isClaimed) => referral_claimed[goal] = isClaimed;

    public void ResetFriendGift()
    {
        friend_claim_gift_list.Clear();
        friend_send_gift_list.Clear();

        // Whoever is still owed yesterday's gift can take today's too.
        friend_gift_claims.ForEach(claim => claim.senders.Clear());
    }
}
