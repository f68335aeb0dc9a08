using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Brings pets of the test's own into its battle.</summary>
static class Kennel
{
    public const float Attack = 100;

    public static TheoryData<string> Kinds =>
    [
        "Puppy", "Kitten", "Panda", "Owlet", "Turtle", "Hedgehog", "Firefly", "Slime", "Penguin", "SirCat", "BabyDragon", "Unicorn",
    ];

    /// <summary>A row that the player owns from now on.</summary>
    public static DBPlayerPetItem Own(string kind, int rarity = 2, int level = 1)
    {
        var row = new DBPlayerPetItem { uid = PlayerRow.NewUid(), name_code = kind, rarity = rarity, level = level };
        DBHelper.AddNewItem(row);
        return row;
    }

    /// <summary>Sends these in, as the hero's loadout would.</summary>
    public static List<BasePetController> Deploy(params string[] uids)
    {
        var loadout = DBHelper.GetPlayerEquipment();
        for (int place = 0; place < uids.Length; place++) loadout.SetPet(PetSlot.main + place, uids[place]);
        DBHelper.AddNewItem(loadout);
        BattlePets.Deploy(InGameManager.Hero!);
        return InGameManager.getInstance().m_ListPet;
    }

    /// <summary>One that strikes for <see cref="Attack"/>, never critically, and only once unless it is given a shorter rest.</summary>
    public static BasePetController Bring(string kind, float rest = 100)
    {
        var pet = Deploy(Own(kind).uid)[^1];
        pet.m_PetModel.m_ATK = Attack;
        pet.m_PetModel.m_CritRate = 0;
        pet.m_PetModel.m_AtkCD = rest;
        return pet;
    }
}
