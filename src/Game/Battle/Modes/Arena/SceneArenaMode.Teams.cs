using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

// The two sides. Each round has a fresh copy of either hero; the pets stay the same.
public sealed partial class SceneArenaMode
{
    protected override bool LoadHero()
    {
        var placed = IS_TEST_HERO ? SceneObject.FindAll<HeroController>().FirstOrDefault() : null;
        var own = IS_TEST_HERO ? TestModelOf(placed) : RunData.LoadHeroData();
        var rival = IS_TEST_HERO ? own : RivalTeam.HeroOf(RunData.m_ArenaOpponentData);
        placed?.Object.Destroy();
        if (own is null || rival is null) return false;
        if (!Recruit(own, PlayTeam.Team_A, Manager.m_ListHeroParty) || !Recruit(rival, PlayTeam.Team_B, m_ListOpponentsParty)) return false;

        BringIn(round: 0);
        RunData.m_CurHero = m_Hero.Original;
        BattlePets.Deploy(m_Hero);
        foreach (var pet in RivalTeam.PetsOf(RunData.m_ArenaOpponentData, rival))
        {
            if (BattlePets.Make(pet, Opponent, m_EnemyPet.Count) is not { } made) continue;

            // Behind their hero, who looks the other way.
            made.PlaceByHero *= new Vector2(-1, 1);
            m_EnemyPet.Add(made);
        }
        foreach (var pet in Pets)
        {
            pet.Deactivate();
            Dress(pet.Object, pet.HealthBar, pet.m_Hero.m_PlayTeam);
        }
        PreloadFighters();
        return true;
    }

    IEnumerable<BasePetController> Pets => Manager.m_ListPet.Concat(m_EnemyPet);

    /// <summary>False when the game has no such hero.</summary>
    bool Recruit(HeroModel model, PlayTeam team, List<HeroController> party)
    {
        for (int round = 0; round < Mission.max_round; round++)
        {
            if (NewHero(model) is not { } hero) return false;

            hero.m_PlayTeam = team;
            hero.Object.Add<AIHeroController>();
            hero.InitSkillController();
            hero.IS_INGAME = true;
            hero.SetHeroData(model, isInGame: true);
            hero.m_OnHeroDie += OnHeroDie;
            Dress(hero.Object, hero.m_BloodBar, team);
            hero.Hide();
            party.Add(hero);
        }
        return true;
    }

    /// <summary>The player's side is blue and the other red, whoever fights.</summary>
    static void Dress(SceneObject fighter, BloodBar bar, PlayTeam team)
    {
        bar.TeamA = Assets.Load<Picture>("Controls/bar/exp");
        bar.Low = null;
        bar.SetColor(team);
        TeamRing.PutUnder(fighter, team);
    }

    /// <summary>Shows the fighters of a round, each in his corner.</summary>
    void BringIn(int round)
    {
        m_Hero = Manager.m_Hero = Manager.m_ListHeroParty[round];
        Manager.m_OpponentHero = m_ListOpponentsParty[round];
        m_Hero.Show();
        Opponent.Show();
        ToCorners();
        m_ArenaGameUI.Follow(m_Hero, Opponent);
    }

    void ToCorners()
    {
        m_Hero.Position = m_PlayerSpawn.Position;
        m_Hero.Face(MoveDirect.Right);
        Opponent.Position = m_EnemySpawn.Position;
        Opponent.Face(MoveDirect.Left);
        foreach (var pet in Manager.m_ListPet) Follow(pet, m_Hero);
        foreach (var pet in m_EnemyPet) Follow(pet, Opponent);

        static void Follow(BasePetController pet, HeroController hero)
        {
            pet.SetHero(hero);
            pet.Position = pet.PlaceBesideHero;
        }
    }

    /// <summary>Any perk may be given before any round, and none of them may cost the fight a frame.</summary>
    void PreloadFighters()
    {
        RunData.RefreshListPerks_Arena();
        m_Hero.m_SkillsController.PreloadArt(RunData.m_ListPerksForLevelUp);
        Opponent.m_SkillsController.PreloadArt([]);
    }
}
