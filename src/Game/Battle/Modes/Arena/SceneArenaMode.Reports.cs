/*
 * Describes a match to the event log when it starts and when it ends. Both reports open with
 * run_info and pass through DescribeSides, so heroes, pets, perks and gear have the same shape in
 * either, and then add their own counts. Everything is read from the live scene at the moment of
 * the call, so the fighters must already be in place.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

// What the event log is told of a match: both fighters, and all that each side has brought and been given.
public sealed partial class SceneArenaMode
{
    const int PetPlaces = 3, PerkPlaces = 9;

    /// <summary>
    /// Values go by position, so unused places are filled with 0. Perks are listed only once a
    /// choice has been made; before that all nine places are null.
    /// </summary>
    protected override void TrackMatchStart() => Log.Guard("Reporting a match's start", () => GameTracking.TrackMatchStart(
        DescribeSides(MatchReport.Of(this).Add(
                "run_info", 0, "start", RunData.m_GameMode, 0, Hero.m_NameCode, Hero.m_Level, 0, RunData.m_Level, EventDifficult.Normal))
            .Add("ads_view", RunData.m_ClaimAllPerk, 0, 0, 0, 0, 0)
            .Add("ruby_spent", RunData.m_RerollRuby, RunData.m_ReviveRuby)
            .PlayCount(DBHelper.State.GetGamePlayCountArena()).Payload));

    protected override void TrackMatchEnd(MatchStatusType result) => Log.Guard("Reporting a match's end", () => GameTracking.TrackMatchEnd(
        DescribeSides(MatchReport.Of(this).Add(
                "run_info", m_Timer, MatchReport.NameOf(result), RunData.m_GameMode, RunData.m_CurWorld, Hero.m_NameCode, Hero.m_Level,
                RunData.m_CountSaveMe, 1, EventDifficult.Normal))
            .Add("match_result", score_team_A, score_Team_B)
            .Add("ads_view", 0, RunData.m_CountRerollAd, 0, 0, 0, 0)
            .Add("ruby_spent", RunData.m_RerollRuby, 0)
            .PlayCount(DBHelper.State.GetGamePlayCountArena(), result).Payload));

    /// <summary>
    /// BringIn changes m_Hero every round, so this is the copy now fighting.
    /// </summary>
    HeroModel Hero => m_Hero.m_HeroData;

    /// <summary>
    /// Opponent throws when no rival has been brought in.
    /// </summary>
    MatchReport DescribeSides(MatchReport report) => report
        .Add("player_hero", Trio(Hero.m_NameCode, Hero.m_Level, Hero.m_Evolve))
        .Add("enemy_hero", Trio(Opponent.m_HeroData.m_NameCode, Opponent.m_HeroData.m_Level, Opponent.m_HeroData.m_Evolve))
        .Add("list_player_pet", PetsOf(Manager.m_ListPet))
        .Add("list_enemy_pet", PetsOf(m_EnemyPet))
        .Add("player_perk", PerksOf(player_perk))
        .Add("enemy_perk", PerksOf(enemy_perk))
        .Equipment("equip", Hero)
        .Equipment("enemy_equip", Opponent.m_HeroData)
        .RunId();

    /// <summary>
    /// The last number is the evolve grade for a hero and the rarity for a pet.
    /// </summary>
    static string Trio(string name, int level, int grade) => $"{name}-{level}-{grade}";

    static object?[] PetsOf(List<BasePetController> pets) => Places(
        PetPlaces, pets.ConvertAll(pet => Trio(pet.m_PetModel.m_Namecode, pet.m_PetModel.m_Level, pet.m_PetModel.m_Rarity)));

    /// <summary>
    /// The lists grow round by round, so of eleven perks the first nine are reported and the latest
    /// two left out.
    /// </summary>
    static object?[] PerksOf(List<PerkModel> perks) => Places(PerkPlaces, perks.ConvertAll(perk => perk.m_NameCode));

    /// <summary>
    /// Pads with null or cuts to a fixed length: three places for "a" and "b" give "a", "b", null.
    /// </summary>
    static object?[] Places(int count, List<string> names) => [.. Enumerable.Range(0, count).Select(place => names.ElementAtOrDefault(place))];
}
