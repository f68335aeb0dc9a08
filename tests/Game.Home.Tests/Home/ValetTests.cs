/*
 * Checks that found equipment is put on for the player as long as there is no gear screen. Find
 * lays a piece in the bag, Valet.Dress puts on what is better and returns what it changed, and
 * coming home does the same by itself.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ValetTests : HomeTest
{
    /// <summary>
    /// Loads the hero anew on each read, so equipment put on in between shows in the figure.
    /// </summary>
    static float Attack => GameDataManager.getInstance().LoadHeroData()!.m_Dmg;

    [Fact]
    public void TheFirstLootIsWornAtHomeAndStaysOn()
    {
        float bare = Attack;
        OfflineLogic.GetRewardGacha("FirstDrop", "test");
        GoHome();
        Assert.True(Attack > bare && Toast.IsOpen);

        KillAndStart();
        Assert.Equal(2, DBHelper.GetPlayerEquipment().CountEquippedSlots());
    }

    /// <summary>
    /// The gloves of grade 0 are worn first. Grade 1 of the same piece replaces them, and an equal
    /// grade does not. The mace stays in the bag despite its grade 3, so a higher grade alone is
    /// not enough.
    /// </summary>
    [Theory]
    [InlineData("TravelerGloves", 1, true)]
    [InlineData("TravelerGloves", 0, false)]
    [InlineData("IronMace", 3, false)]
    public void OnlyWhatIsBetterAndPlaysTheSameIsPutOn(string piece, int grade, bool isWorn)
    {
        Find("TravelerGloves", 0);
        Valet.Dress();
        Find(piece, grade);
        Assert.Equal(isWorn, Valet.Dress().Count > 0);
    }

    [Fact]
    public void WithAGearScreenTheChoiceIsThePlayers()
    {
        HomeDoors.Furnish(GameFeature.Loadout, () => { });
        Find("TravelerGloves", 0);
        Assert.Empty(Valet.Dress());
    }

    /// <summary>
    /// Each piece gets a new uid, so finding the same one twice gives two items.
    /// </summary>
    static void Find(string piece, int grade) => DBHelper.AddNewItem(
        new DBPlayerEquipmentItem { uid = PlayerRow.NewUid(), playerUid = Data.playerUid, e_name_code = piece, level = 1, rarity = grade });
}
