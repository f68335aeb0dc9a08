/*
 * Spends what the player has gathered on gear, heroes, stones, pets, his weapon and talents, all
 * in the Grow part of a visit. LoadoutHabit holds the way that four of them share: it checks
 * IsDue, enters the gear's tab, opens the page behind the given door, and only then calls Use. The
 * weapon and the talent find their own way, as they need no page of that kind. The habits press
 * only what the screen offers, through DailyPlayer, and read the game's data to decide what is
 * worth a press.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Talents;
using Gildrun.UI;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>One page behind the gear's tab, and what he does there to grow stronger.</summary>
public abstract class LoadoutHabit<TPage>(string door) : DailyHabit where TPage : Popup
{
    public sealed override VisitPart Part => VisitPart.Grow;

    /// <summary>
    /// Do is called for locked features, too; habits whose feature can be locked answer false here
    /// until it is open.
    /// </summary>
    protected virtual bool IsDue => true;

    public sealed override async Task Do(DailyPlayer player)
    {
        // The order matters: each step is tried only if the one before has succeeded, and a
        // failure ends the habit quietly.
        if (IsDue && await player.Enter(SceneHome.HomeSubScreen.Loadout) && await player.GoOn<UIEquipment, TPage>(door)) await Use(player);
    }

    protected abstract Task Use(DailyPlayer player);
}

/// <summary>Merges all gear that can be merged: the low ones at once, the others one by one, the best first.</summary>
public sealed class MergeHabit() : LoadoutHabit<PanelFuse>("btnMerge")
{
    /// <summary>
    /// Bounds the merges made one by one in a visit; what is left waits for the next.
    /// </summary>
    const int MostMerges = 20;

    /// <summary>
    /// Counts only the merges made one by one, not what MergeAll does.
    /// </summary>
    int m_Merges;

    public override void Report(LastLine day)
    {
        day["merges"] = m_Merges;
        m_Merges = 0;
    }

    protected override async Task Use(DailyPlayer player)
    {
        await player.MergeAll<PanelFuse>();
        // Each round puts in a main piece first, then its spares, and then merges. It ends when no
        // marked cell fits as a main piece.
        for (int merge = 0; merge < MostMerges && await player.TryPress<PanelFuse>(IsMain); merge++)
        {
            var selection = PanelFuse.getInstance().Selection;
            // The presses are the whole work: each adds a spare, until the selection is complete
            // or no spare can be found.
            while (!selection.CheckCanMerge() && await player.TryPress<PanelFuse>(IsSpare)) { }
            // The spares ran out before the merge was possible, so he gives up for this visit.
            if (!selection.CheckCanMerge()) break;

            await player.Merge<PanelFuse>("btnFuse");
            m_Merges++;
        }
    }

    /// <summary>
    /// Unmarked cells give null, so neither chooser below takes them. As a main piece, a weapon
    /// must also bear the name of the one his hero holds; other gear may be of any name.
    /// </summary>
    static EquipmentModel? Choice(Pressable cell) => IsMarked(cell) ? cell.Get<ItemFuseWrapper>()?.Item : null;

    // He has learned to fight with one kind of weapon.
    static bool IsMain(Pressable cell) => Choice(cell) is { } piece
        && (piece.m_Type != EquipmentType.weapon || piece.m_NameCode == DBHelper.GetCurrentHero()?.m_Weapon.m_NameCode);

    /// <summary>
    /// What he wears is never used up as a spare.
    /// </summary>
    static bool IsSpare(Pressable cell) => Choice(cell) is { } piece && !HeroUtils.IsEquipped(piece.m_Uid, DBHelper.GetPlayerEquipment());
}

/// <summary>Unlocks heroes, raises the one who fights, and gives him stars.</summary>
public sealed class HeroHabit() : LoadoutHabit<PopupHeroes>("m_BtnHeroes")
{
    protected override bool IsDue => GameFeaturesUtils.IsUnlockedFeature(GameFeature.UpgradeHero);

    /// <summary>
    /// The number he owns by then, not what the day has added.
    /// </summary>
    public override void Report(LastLine day) => day["heroes"] = DBHelper.GetListPlayerHeros().Count;

    protected override async Task Use(DailyPlayer player)
    {
        // Noted before the page shows other heroes, so that he can go back to the fighter for the
        // levels and stars.
        string own = DBHelper.GetCurrentHero()!.m_NameCode;
        // FindAll makes the list before the first press, so unlocking a hero doesn't disturb the
        // walk through it.
        foreach (var hero in DBHelper.GetAllPlayersHeroModels().FindAll(CanJoin))
        {
            await player.TryPress<PopupHeroes>($"ItemHero{hero.m_NameCode}");
            await player.TryPress<PopupHeroes>(Green("m_BtnUnlock"));
        }
        // Without this step, the level button would belong to the hero looked at last.
        await player.TryPress<PopupHeroes>($"ItemHero{own}");
        await player.PressAll<PopupHeroes>(Green("m_BtnLevelUp"));
        // Stars are tried only if the tab is marked, and after the levels, which may have used up
        // his means.
        if (await player.TryPress<PopupHeroes>(Calling("btnTabEvolve"))) await player.PressAll<PopupHeroes>(Gold("m_BtnEvolve"));
    }

    static bool CanJoin(HeroModel hero) => !hero.m_IsUnlock && Rules.OfflineLogic.CheckLevelUpStatus(hero).can_upgrade;
}

/// <summary>Puts better stones into the circle, and merges the others.</summary>
public sealed class StoneHabit() : LoadoutHabit<PopupAlchemy>("m_BtnAlchemy")
{
    protected override bool IsDue => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Alchemy);

    public override void Report(LastLine day) => day["stones"] = DBHelper.GetListEquippedAlchemyStonesWithoutNull().Count;

    protected override async Task Use(DailyPlayer player)
    {
        // Collects the live sockets once, and then visits each by its name.
        foreach (var socket in SceneObject.FindAll<SlotAlchemy>().FindAll(socket => socket.IsLive))
        {
            string name = socket.Object.Name;
            // Fits a control inside the socket of that name, and only while the socket shows its
            // badge. Without one nothing is pressed, and the loop goes on to the next.
            bool IsHere(Pressable control) => control.Object.GetInParent<SlotAlchemy>() is { } place && place.Object.Name == name
                && place.Object.Find("icon_notice") is { ActiveSelf: true };

            if (!await player.GoOn<PopupAlchemy, PopupEquipAlchemyStone>(IsHere)) continue;
            // Takes the page's offer if the button is there. The page may stay open, with or
            // without a press, so he goes back until it is gone.
            await player.TryPress<PopupEquipAlchemyStone>("m_EquipBtn");
            while (PopupEquipAlchemyStone.IsOpen) await player.Tour.Back();
        }
        // Merging comes last, so that the better stones are in the circle before the others are
        // used up.
        if (await player.GoOn<PopupAlchemy, PanelAlchemyFuse>("m_MergeBtn")) await player.MergeAll<PanelAlchemyFuse>();
    }
}

/// <summary>Hatches, merges, feeds and takes along pets, and takes the wagon's free food.</summary>
public sealed class PetHabit() : LoadoutHabit<PopupPet>("m_BtnPet")
{
    protected override bool IsDue => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet);

    public override void Report(LastLine day) => day["pets"] = DBHelper.GetListPlayerPet().Count;

    protected override async Task Use(DailyPlayer player)
    {
        // Free ones first, then those that keys can pay for; each PressAll goes on until nothing
        // fits.
        await player.PressAll<PopupPet>(IsFree);
        await player.PressAll<PopupPet>(Costing(RewardType.key));
        if (await player.GoOn<PopupPet, PopupPetMaterialShop>("m_WagonBtn"))
        {
            await player.PressAll<PopupPetMaterialShop>(IsFree);
            await player.Tour.Back();
        }
        // Asked first, so that the page isn't opened for nothing.
        if (PetUtils.CheckCanFuse() && await player.GoOn<PopupPet, PopupFusePet>("m_FuseBtn"))
        {
            await player.MergeAll<PopupFusePet>();
            await player.Tour.Back();
        }
        // Only a marked place leads on to the list of pets.
        if (await player.GoOn<PopupPet, PopupPetDetails>(Calling("DeployBtn"))) await player.GoOn<PopupPetDetails, PopupPetList>("btnUnEquip");
        // Asks whether the list is open rather than trusting the answer above, as GoOn says false
        // whenever a press leads to something other than the details.
        if (PopupPetList.IsOpen) await player.TryPress<PopupPetList>(IsAtHome);
        // Pressed again without asking for a badge, as raising and training need the details page.
        // If it doesn't open, the visit to the pets ends here.
        if (!await player.GoOn<PopupPet, PopupPetDetails>(control => control.Object.Name == "DeployBtn")) return;

        if (PetUtils.CanUpgradePet()) await player.TryPress<PopupPetDetails>("btnMaxlevel");
        if (await player.GoOn<PopupPetDetails, PopupPetTrait>("btnTraining")) await player.TryPress<PopupPetTrait>(Green("btnBuild"));
    }

    /// <summary>
    /// Cells that hold no pet, and pets he has along already, don't fit.
    /// </summary>
    static bool IsAtHome(Pressable cell) =>
        cell.Get<BasicPetItem>()?.petModel is { } pet && !PetUtils.IsEquipped(pet.m_Uid, DBHelper.GetPlayerEquipment());
}

/// <summary>Raises his weapon by a level, or learns what he lacks for it. The other levels come with <see cref="WardrobeHabit"/>.</summary>
public sealed class WeaponHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Grow;

    public override async Task Do(DailyPlayer player)
    {
        // TryPress rather than PressAll: one press in each visit.
        if (await player.Enter(SceneHome.HomeSubScreen.Loadout) && await player.GoOn<UIEquipment, PopupEquipmentDetail>(IsWornWeapon))
            await player.TryPress<PopupEquipmentDetail>("btnUpgrade");
    }

    /// <summary>
    /// A null or empty uid is refused before it is compared with the weapon he wears.
    /// </summary>
    static bool IsWornWeapon(Pressable cell) =>
        cell.Get<BasicSlotItem>()?.equipmentModel?.m_Uid is { Length: > 0 } uid && uid == DBHelper.GetPlayerEquipment().weapon;
}

/// <summary>Learns a talent, and watches the light run. The others he learns with <see cref="WardrobeHabit"/>.</summary>
public sealed class TalentHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Grow;

    public override async Task Do(DailyPlayer player)
    {
        // The rules are asked before the tab is entered, so no way is made in vain. One talent is
        // learned in a visit.
        if (Rules.OfflineLogic.CheckUpgradeStatus().can_upgrade && await player.Enter(SceneHome.HomeSubScreen.Talent))
            await player.TryPress<SceneUpgrade>("btnUpgrade");
    }

    /// <summary>
    /// The total so far, so a day's gain is the difference between two lines.
    /// </summary>
    public override void Report(LastLine day) => day["talents"] = UserData.GetUpgradeNumber();
}
