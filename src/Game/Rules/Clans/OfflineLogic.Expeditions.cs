using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// The expedition's chests. The server marks a chest first, and only then is it paid here.
public static partial class OfflineLogic
{
    /// <summary>What <see cref="SeenToday"/> knows once a stage was tried.</summary>
    public const string TriedClanStage = "expedition_stage";

    /// <summary>Notes that the server is about to be asked, so that a claim that it accepts just before the game ends is paid later.</summary>
    public static void NoteChestClaim(SentChestClaim claim) => Operation(gameData =>
    {
        var clan = gameData.data.clan_data ??= new PlayerClanData();
        clan.sent_chest_claims.RemoveAll(sent => IsSame(sent, claim));
        clan.sent_chest_claims.Add(claim);
        return Done<BaseResponse>();
    });

    /// <summary>Forgets a claim that the server has not accepted.</summary>
    public static void DropChestClaim(SentChestClaim claim) => WhenDue(gameData =>
    {
        gameData.data.clan_data?.sent_chest_claims.RemoveAll(sent => IsSame(sent, claim));
        return Done<BaseResponse>();
    });

    /// <summary>Pays a chest whose claim was noted and accepted; each once.</summary>
    /// <param name="details">What the log notes beside it.</param>
    public static BaseRewardResponse PayExpeditionChest(
        SentChestClaim claim, DBClanBattleReward row, string location, Dictionary<string, string> details) => Operation(gameData =>
    {
        if (gameData.data.clan_data?.sent_chest_claims.RemoveAll(sent => IsSame(sent, claim)) is null or 0)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, location, details);
    });

    /// <summary>Counts a stage that begins.</summary>
    public static BaseResponse StartClanStage() => Operation(gameData =>
    {
        SeenToday.Note(TriedClanStage);
        gameData.data.play_clan_battle_normal_count++;
        gameData.data.GetGamePlayCount(GameMode.ClanBattle_Normal, 0).m_PlayCount++;
        return Done<BaseResponse>();
    });

    /// <summary>Takes the price of a fight against the clan's boss and counts it.</summary>
    public static BaseResponse StartClanBoss(int rubies) => Operation(gameData =>
    {
        if (LacksRuby<BaseResponse>(gameData, rubies) is { } refusal) return refusal;

        if (rubies > 0) DBHelper.DecreaseRuby(gameData, rubies, "clan_boss_battle");
        gameData.data.play_clan_battle_boss_count++;
        gameData.data.GetGamePlayCount(GameMode.ClanBattle_Boss, 2).m_PlayCount++;
        return Done<BaseResponse>();
    });

    /// <summary>Keeps the stages that were drawn for a season.</summary>
    public static BaseResponse KeepClanStages(List<ClanNormalBattleMapData> stages) => WhenDue(gameData =>
    {
        (gameData.data.clan_data ??= new PlayerClanData()).normal_battle_map_data = stages;
        return Done<BaseResponse>();
    });

    static bool IsSame(SentChestClaim one, SentChestClaim other) =>
        (one.season, one.type, one.chest) == (other.season, other.type, other.chest);
}
