using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Keeps a story battle full of real enemies of the first three worlds, around a hero with five evolved perks.</summary>
public sealed class StoryCrowd
{
    /// <summary>So long it takes until the drops have piled up, and the pools have grown to hold them.</summary>
    public const int WarmUpFrames = 3000;

    const int Enemies = 400, LyingDrops = 2500;

    const string Perks = "RepeaterCrossbow,RedChopper,InflamedBoomerang,BallOfDestruction,Stormbreaker";
    const float Distance = 7, Health = 1e6f;

    /// <summary>Enemies as strong as so late in a run live long enough to come near, and to shoot.</summary>
    const int Minutes = 8;

    readonly InGameBase m_Battle;
    readonly List<EnemyGroupController> m_Groups;

    /// <param name="arguments">Its --perks take the place of the usual five.</param>
    public StoryCrowd(InGameBase battle, Arguments? arguments = null)
    {
        m_Battle = battle;
        battle.DoStopStageProgress();
        Run.isMaxLevel = true;

        // A bomb or a magnet out of a box would lighten the load.
        battle.m_MissionController.m_MapController.m_CreateBoxes = false;
        foreach (var box in SceneObject.FindAll<E_LootBox>()) TrashMan.despawn(box.Object);

        foreach (var pet in InGameManager.getInstance().m_ListPet)
        {
            pet.m_PetModel.m_HP = Health;
            pet.Revive();
        }

        var perks = new HeldPerks();
        perks.Prepare(arguments?.Has("perks") == true ? arguments : new Arguments(["--perks", Perks]));
        perks.Begin();

        var tally = battle.Object.Add<EnemyTally>();
        tally.Begin();
        m_Groups =
        [
            .. Enum.GetValues<EnemyNameCode>().Where(kind => $"{kind}" is ['a', 'c', 't', >= '1' and <= '3', '_', ..])
                .Where(kind => GameDataManager.GetEnemyData(kind) is { m_EnemyRank: EnemyRank.Mob })
                .Select(kind => new EnemyGroupController(
                    new() { m_EnemyClass = kind, m_NumberEnemy = 1, m_FormationPos = [default] }, tally)),
        ];
    }

    static GameDataManager Run => GameDataManager.getInstance();

    /// <summary>Replaces the fallen. The hero is healed rather than made immortal: nobody attacks an immortal one.</summary>
    public void Refill()
    {
        var hero = m_Battle.m_Hero;
        hero.m_HeroData.m_HP = Health;
        hero.m_HeroDataCurrent.m_HP = Health;
        for (int missing = Enemies - m_Battle.m_ListEnemies.Count; missing > 0; missing--)
        {
            var group = Dice.Pick(m_Groups);
            group.Place(Placement.RandomPosition(hero.Position, Distance, Dice.Range(0f, 360f)), Run.GetEnemyStatCache(group.m_EnemyData, Minutes));
        }
        CallSurplusDrops();
    }

    // It kills ten times as many as a real run, and would soon lie under more drops than any run leaves.
    void CallSurplusDrops()
    {
        int lying = 0;
        foreach (var drop in m_Battle.m_ListItemDrops)
            if (!drop.m_IsMagnetEffect && ++lying > LyingDrops) drop.DoStartCollected();
    }
}
