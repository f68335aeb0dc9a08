/*
 * Lists samples of the profile, name, medal and bag popups. For each, SetStage gives the world
 * first and then runs Prepare, so the helpers here change a player who is already in place.
 * Samples without a World show a new player, which is what leaves the "Empty" bag bare.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.DevTools;

sealed class ProfileSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupWelcome>(),
        Of<PopupUserProfile>() with { World = 20, Prepare = GetOn },
        Of<PopupMedalInfo>(popup => popup.Show(Medals.All()[^1])),
        Of<PopupChangeName>(popup => popup.Show(null)),
        Of<PopupChangeName>(popup => popup.Show(null))
            with { Variant = "Paid", Prepare = () => DBHelper.CurrentGameData.name_change_count = 1 },
        Of<PopupInventory>() with { World = 20, Prepare = FillBag },
        Of<PopupInventory>(ShowSupplies) with { Variant = "Empty" },
    ];

    static void ShowSupplies(PopupInventory bag)
    {
        bag.Show();
        bag.ShowTab((int)PopupInventory.Tab.Consumables);
    }

    static void GetOn()
    {
        var player = DBHelper.CurrentGameData;
        // Depends on the player's level, so it must run after the world is given: a GetXPLevel of
        // 300 gives 100 exp.
        player.exp = DBHelper.GetXPLevel(player.level) / 3;
        Medals.Reach("silver");
    }

    static void FillBag() => OfflineLogic.Grant(new OfferData
    {
        keys = { ["silver"] = 7, ["gold"] = 2 },
        shards = { ["Knight"] = 12 },
        equipments = { new() { select_item = true, rarity = (int)ItemRarity.Epic } },
    }, "sample");
}
