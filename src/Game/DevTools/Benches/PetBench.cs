/*
 * Gives the player COUNT random pets and one mythical pet, then times three popups, the badge
 * checks and a merge of all pets. The count is checked before the session starts, and Fill then
 * sets up the pets that all the measurements share. The merge of all comes last because it changes
 * that list, which would spoil the other numbers.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Measures the screens of a player with so many pets. A time includes the frame that follows.</summary>
public sealed class PetBench : Switch
{
    const int World = 20, Repeats = 15;

    protected override string Usage => "bench pets COUNT";
    protected override string Purpose => "the meadow and its lists, for a player with so many pets";

    protected override Outcome Do(Arguments arguments)
    {
        if (!int.TryParse(arguments.Word(2), out int count) || count < 1) throw new UsageException("Say how many pets there are");

        return new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
        {
            await Startup.StartUp.MakeReady();
            Fill(count);
            SceneHome.Open(nameof(PetBench));
            await Later.RealSeconds(2);

            LastLine line = new() { ["pets"] = count };
            await MeasureOpening(line, "meadow", () => PopupPet.Open());
            await MeasureOpening(line, "list", () => PopupPetList.getInstance().ShowPopup(PopupPetListAction.List, PetSlot.none));
            await MeasureOpening(line, "merge", () => PopupFusePet.Open());
            line["badges_ms"] = MeasureBadges();
            // Timed once and not as a median, since a second pass would find the pets already
            // merged.
            line["merge_all_ms"] = Math.Round(BagBench.Took(() => OfflineLogic.DoFuseAllPet()), 1);
            line["pets_after"] = DBHelper.GetListPlayerPet().Count;
            return new Outcome(true, line);
        });
    }

    // None can be fed or sent in, so the badges find nothing early and have to look at them all.
    static void Fill(int count) => DBHelper.Together(() =>
    {
        var kinds = DBHelper.GetListPet();
        DBHelper.State.pet_material = 0;
        // COUNT pets go in here and the best one is added below, so a COUNT of 100 makes 101.
        DBHelper.ReplaceItems([.. Enumerable.Range(0, count)
            .Select(_ => PetShare.NewPet(Dice.Pick(kinds).namecode, Dice.Range(0, 3), Dice.Range(1, 11)))]);
        var best = PetShare.NewPet(kinds[0].namecode, (int)ItemRarity.Mythical);
        DBHelper.AddNewItem(best);
        // The model is looked up from the stored pet, so the pet must be added before it is
        // equipped.
        OfflineLogic.DoEquip(DBHelper.GetPetModelByUid(best)!, PetSlot.main);
        DBHelper.StampOfferPopup(PetUtils.AnyOffer);
    });

    static async Task MeasureOpening(LastLine line, string what, Action open)
    {
        var times = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++)
        {
            times.Add(await BagBench.WithFrame(open));
            // After one sample the greatest is that sample. It stays among the fifteen, where the
            // median keeps it from weighing much.
            if (count == 0) line[$"{what}_first_ms"] = times.Most;
            // Closed again, so that the next pass measures a true opening.
            PopupManager.Top?.Hide();
            await Later.RealSeconds(0.5f);
        }
        line[$"{what}_ms"] = times.Median;
    }

    static double MeasureBadges()
    {
        var passes = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++)
        {
            // The single bar evaluates both sides, so each check runs even when one before it has
            // found something; a double bar would stop at the first true.
            passes.Add(BagBench.Took(() => _ = PetUtils.CanEquipSome() | PetUtils.CanUpgradePet() | PetUtils.CheckCanFuse()
                | PetUtils.CheckNotiPetPass() | PetUtils.CheckNotiPetWagonFreeOrAd() | PetUtils.CheckNotiFreeOrAdPetChest1()));
        }
        return passes.Median;
    }
}
