/*
 * Pins down the generated population of the local server. Town gives the person on a seat at a
 * given time, Temper how much that person works in a span, and Ladder and Team the strength that
 * goes with a step. The tests ask for the same people at different instants and compare the
 * answers, or hold counts and totals within ranges, and send no request to the server.
 */
using System.Text.RegularExpressions;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.LocalServer.People;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The made-up people of the local server.</summary>
public sealed class TownTests : GuestTest
{
    static readonly DateTime s_Start = new(2026, 3, 4, 15, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The last case is five years after s_Start (5 × 365 days and one leap day), so the mixture
    /// may not drift as the years pass.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(400)]
    [InlineData(1100)]
    [InlineData(1826)]
    public void OnAnyDateSomeBeginManyAreOnTheirWayAndAFewStandAtTheTop(int day)
    {
        var people = Town.At(s_Start.AddDays(day));
        // Names that differ only in letter case count as one here, so such a pair would bring the
        // number below Town.Seats.
        Assert.Equal(Town.Seats, people.Select(person => person.Name.ToLowerInvariant()).Distinct().Count());
        Assert.DoesNotContain(people, person => Regex.IsMatch(person.Name, "(?i)player|guest|bot|[0-9]{3}"));
        Assert.All(people, person => Assert.InRange((person.Leaves - person.Joined).TotalDays, 60, 420));

        Assert.InRange(people.Count(person => person.Level < 8), 40, 200);
        Assert.InRange(people.Count(person => person.Level is >= 15 and < 60), 500, 1000);
        Assert.InRange(people.Count(person => person.Level >= 80), 20, 120);
        Assert.InRange(people.Count(person => person.Clan > 0), 500, 900);
        Assert.InRange(people.Count(person => person.IsAwake), 600, 1000);
    }

    [Fact]
    public void APersonClimbsRetiresAndIsStillKnown()
    {
        foreach (int seat in (int[])[0, 417, 1199])
        {
            var first = Town.OnSeat(seat, s_Start);
            var before = first;
            // Until the leaving date the seat must keep the same identity, while power, level and
            // best world may stand still but never fall. Steps of nine days sample the whole stay.
            for (var now = s_Start; now < first.Leaves; now = now.AddDays(9))
            {
                var person = Town.OnSeat(seat, now);
                Assert.Equal((first.Uid, first.Name, first.Avatar, first.Temper), (person.Uid, person.Name, person.Avatar, person.Temper));
                Assert.True(person.Power >= before.Power && person.Level >= before.Level && person.BestWorld >= before.BestWorld);
                before = person;
            }

            // The leaving instant already belongs to the successor, which is why the loop above
            // stops short of it. At s_Start the successor cannot be found yet, whereas the retired
            // person is still found four years after leaving.
            var next = Town.OnSeat(seat, first.Leaves);
            Assert.NotEqual((first.Uid, first.Name), (next.Uid, next.Name));
            Assert.Null(Town.Find(next.Uid, s_Start));
            var retired = Town.Find(first.Uid, first.Leaves.AddYears(4))!;
            Assert.True(retired.IsRetired && retired.Power >= before.Power);
            Assert.Equal(first.Name, retired.Name);
        }
        // These come close to the real form, such as town-4-600, but have a missing, negative,
        // zero-padded or far too large number. Each must give null rather than an exception.
        string[] nobody = ["town-", "town-1-", "town--1-5", "town-01-5", "town-0-9999", "ann"];
        Assert.All(nobody, uid => Assert.Null(Town.Find(uid, s_Start)));
    }

    [Fact]
    public void TheirPicturesComeWithTheGame()
    {
        var image = new SceneObject("face").Add<Image>();
        // Avatar is added to the same object as the image, and LoadAvatar changes that image's
        // picture.
        var face = image.Object.Add<Avatar>();
        foreach (string name in Town.Avatars)
        {
            face.LoadAvatar(name);
            Assert.Same(Assets.Find<Picture>($"Images/Avatar/{name}"), image.Picture);
        }

        // A stranger's text is no way into the game's files.
        face.LoadAvatar("../Clan/ClanIcon/clan_icon_bear");
        // A name that is refused ends at the knight's picture.
        Assert.Same(GameUtils.LoadPlayerAvatar("knight"), image.Picture);
    }

    [Fact]
    public void WorkAddsUpWhateverTheMomentsOfAsking()
    {
        var people = Town.At(s_Start);
        // s_Start is a Wednesday at 15:00, so two days before its date is Monday at midnight. From
        // there it is 48 + 15 = 63 hours, the number of parts summed below.
        var monday = s_Start.Date.AddDays(-2);
        foreach (var person in people.Take(200))
        {
            double whole = person.Temper.Work(person.Lot, monday, s_Start);
            double inParts = Enumerable.Range(0, 63)
                .Sum(hour => person.Temper.Work(person.Lot, monday.AddHours(hour), monday.AddHours(hour + 1)));
            // Six decimal places leave room for the rounding that 63 additions bring.
            Assert.Equal(whole, inParts, 6);
        }

        // Over fourteen days the highest total of anyone in town must lie between 9 and 15, so a
        // change that makes the keenest too idle or too busy is noticed.
        double keenest = people.Max(person => person.Temper.Work(person.Lot, monday, monday.AddDays(14)));
        Assert.InRange(keenest, 9, 15);
    }

    /// <summary>The same on every machine: these were noted once.</summary>
    [Fact]
    public void ASeatHasTheSamePersonEverywhere()
    {
        // Each line holds the uid, the hour of joining, the zeal and the first hour. The uid ends
        // in the seat number, and the zeal is written with all its digits, so even a tiny change
        // in how people are generated shows.
        string[] noted =
        [
            "town-3-0 2025-07-22 09 0.43205738740250954 9",
            "town-4-600 2025-10-04 06 0.1809757518649977 10",
            "town-4-1199 2025-08-11 01 0.18188879115912754 17",
        ];
        var people = ((int[])[0, 600, 1199]).Select(seat => Town.OnSeat(seat, s_Start));
        Assert.Equal(noted, people.Select(person =>
            $"{person.Uid} {person.Joined:yyyy-MM-dd HH} {person.Temper.Zeal:R} {person.Temper.FirstHour}"));
    }

    [Fact]
    public void EveryStepHasThePowerThatTheGameFinds()
    {
        foreach (var step in Ladder.Steps)
        {
            for (int style = 0; style < Ladder.Styles.Count; style++)
            {
                var team = Team.Of(step, style);
                // The team takes the way a client would see it: written as a public profile, read
                // back as the game's own type and calculated as a hero. The power found that way
                // must be within two percent of team.Power, so 1000 allows 980 to 1020. Changing
                // either calculation alone can break this.
                string text = PublicView.Profile(new() { ["uid"] = "somebody" }, team).ToJsonString();
                var profile = Json.Read<GetFriendDetailData>(text)!;
                var hero = DBHelper.GetHeroFromPlayerHero(profile.playerCurrentHero)!.CalcStats_Outsider(
                    profile.playerEquipment!, profile.playerEquipmentItems, profile.playerAlchemyStoneItem, profile.playerHeros,
                    profile.playerUpgrades);
                Assert.InRange(GameUtils.CalcHeroPower(hero) / team.Power, 0.98f, 1.02f);
            }
        }
    }
}
