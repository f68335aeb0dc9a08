using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>The pets that come along into a battle.</summary>
public static class BattlePets
{
    const float GatheringRadius = 2;

    /// <summary>How far from a fence's posts they are put.</summary>
    const float RoomToFence = 0.5f;

    static readonly Vector2[] s_Places = [new(-1.1f, 0.1f), new(1.1f, 0.1f), new(0, -0.9f)];

    static List<BasePetController> Pets => InGameManager.getInstance().m_ListPet;

    /// <summary>Brings those whom the player has sent in, each once, as strong as a hero makes them.</summary>
    /// <param name="owner">Whose strength they share, if not that of the hero whom they follow.</param>
    public static void Deploy(HeroController hero, HeroModel? owner = null)
    {
        owner ??= hero.m_HeroData;
        if (DBHelper.GetPlayerEquipment() is not { } loadout) return;
        foreach (string uid in new[] { loadout.pet_main, loadout.pet_main_2, loadout.pet_main_3 }.Distinct())
        {
            if (DBHelper.GetPlayerPetByUID(uid) is not { } row) continue;
            if (PetModel.CalcStat(row, owner.m_HP, owner.m_Dmg) is { m_IsMergeMaterial: false } pet) Place(pet, hero);
        }
        if (Pets.Count > 0 && DBHelper.GetUserPropertyInt(GameConfigManager.PET_DEPLOY_TIME) < 1)
            DBHelper.SetUserProperty(GameConfigManager.PET_DEPLOY_TIME, "1");
    }

    /// <summary>Hands them to a hero, and fetches those who are far from him or shut out of his arena, also the fainted.</summary>
    public static void GatherAround(HeroController hero)
    {
        foreach (var pet in Pets)
        {
            pet.SetHero(hero);
            if (Vector2.Distance(pet.Position, hero.Position) > GatheringRadius) pet.Position = pet.PlaceBesideHero;
            if (InGameManager.Battle?.m_MissionController.m_MapController is { } map)
                pet.Position = BossFight.KeepInArena(map, pet.Position, RoomToFence);
        }
    }

    /// <summary>The fight is over for them.</summary>
    public static void Dismiss()
    {
        foreach (var pet in Pets) pet.Deactivate();
    }

    /// <summary>A pet at a hero's side, ready to be revived and activated; null when none looks like it.</summary>
    /// <param name="place">Which of the places beside him it keeps.</param>
    public static BasePetController? Make(PetModel model, HeroController hero, int place)
    {
        if (GameUtils.LoadPrefabPet(model.m_Namecode)?.Instantiate(hero.Object.Parent) is not { } made
            || made.Get<BasePetController>() is not { } pet)
        {
            SimpleLog.Log("No pet looks like", model.m_Namecode);
            return null;
        }
        Assets.PreloadArtOf([made.Template]);
        pet.SetHero(hero);
        pet.PlaceByHero = s_Places[place];
        pet.Position = pet.PlaceBesideHero;
        pet.SetStat(model);
        pet.InitializePet();
        return pet;
    }

    static void Place(PetModel model, HeroController hero)
    {
        if (Make(model, hero, Pets.Count) is not { } pet) return;
        pet.Revive();
        pet.Activate();
        Pets.Add(pet);
    }
}
