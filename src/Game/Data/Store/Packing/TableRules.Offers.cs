/*
 * Checks ad offers, hero trials and time trials against sets of known names and against one
 * another. CheckOffers runs the plain name checks first, then the two trial checks; each failure
 * is added to the mistakes in source and checking goes on.
 */
namespace Gildrun.Data;

// Offers must keep their word.
sealed partial class TableRules
{
    void CheckOffers()
    {
        Name<DBOfferAd>(Boxes, offer => offer.box);
        // Other kinds of offer give an empty list here, so their reward is judged by no hero name.
        Names<DBOfferAd>(Heroes, offer => offer.type == DBOfferAd.Hero ? [offer.reward_namecode] : []);
        CheckTrialRuns();
        CheckTimeTrials();
    }

    void CheckTrialRuns()
    {
        Name<DBOfferTrial>(Goods, trial => trial.shop_name_code);
        Name<DBOfferTrial>(Heroes, trial => trial.hero?.hero_name_code);
        Names<DBOfferTrial>(Gear, GearLentBy);
        Need<DBOfferTrial>(
            trial => !NotInPack(trial).Any(),
            trial => $"A trial lends what its pack gives, and {trial.shop_name_code} holds no {string.Join(", ", NotInPack(trial))}");
    }

    IEnumerable<string> NotInPack(DBOfferTrial trial)
    {
        // With no such pack there is nothing to compare, so this rule passes and the name is left
        // to the lookup in Goods.
        if (source.Of<DBShopItem>().Select(found => found.Row).FirstOrDefault(row => row.name_code == trial.shop_name_code) is not { } pack)
            return [];

        var given = source.Of<DBGachaBox>().Select(found => found.Row).Where(entry => entry.boxId == pack.box)
            .SelectMany(entry => new[] { entry.item, entry.tag });
        // Slots that lend nothing drop out as null. If A and B are lent and the box gives only A,
        // B remains.
        return GearLentBy(trial).Append(trial.hero?.hero_name_code).OfType<string>().Except(given);
    }

    static IEnumerable<string?> GearLentBy(DBOfferTrial trial) => trial.equipment is { } lent
        ? new[] { lent.weapon, lent.helmet, lent.gloves, lent.armor, lent.belt, lent.boots }.Select(piece => piece?.equip_name_code)
        : [];

    // A trial is complete from the world after its chapter on, and a later one that shows by then would take its place unclaimed.
    void CheckTimeTrials()
    {
        Name<DBTimeTrial>(Boxes, trial => trial.reward_namecode);
        Name<DBTimeTrial>(Worlds, trial => $"{trial.chapter_clear}");

        var trials = source.Of<DBTimeTrial>().ToList();
        // Pairs each trial with the next in the order of the rows, so moving a row changes what is
        // compared.
        foreach (var ((_, earlier), (place, next)) in trials.Zip(trials.Skip(1)))
        {
            // With chapter_clear 5, a next chapter_show of 6 is refused and 7 passes.
            if (next.chapter_show <= earlier.chapter_clear + 1)
                source.Refuse(place, $"It shows before {earlier.name_code} can be claimed: not before chapter {earlier.chapter_clear + 2}");
        }
    }
}
