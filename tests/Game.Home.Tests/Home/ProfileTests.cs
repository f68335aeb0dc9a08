/*
 * Checks the player's profile with its name, medals and account, then the welcome and the bag. The
 * tests drive the real popups and read the result from the saved player and from the words on
 * screen. Name tests mostly go through Rename, which presses the button twice and answers the
 * questions that come up. Where the server has a say, a test first waits for a player token or
 * calls MeetTheServer, and refusals are made with the local server's fault switch.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The profile behind the avatar, the welcome, and the bag.</summary>
public sealed class ProfileTests : HomeTest
{
    static string? Name => DBHelper.GetPlayer()?.username;

    [Fact]
    public void TheBarReadsTheTableOfLevelsAndAMedalOnceReachedStays()
    {
        // Half the experience that level 1 asks for must show as 50%.
        Data.exp = DBHelper.GetXPLevel(1) / 2;
        // Silver is reached before bronze, so the later medal must not take the earlier one away.
        Medals.Reach("silver");
        Medals.Reach("bronze");
        GoHome();
        Press("BtnAvatar", UIHeader.instance?.Object);

        Assert.Contains("50%", Words(PopupUserProfile.instance?.Object));
        Assert.Equal([true, true, false, false, false, false], Medals.All().Select(medal => medal.isUnlocked));
    }

    [Fact]
    public void ANameIsPaidOnceAndOnlyWhenItChanges()
    {
        UpdateTaskMgr.getInstance().Init();
        // A change of name goes through the server, which needs the player's token, so nothing is
        // renamed before it has come.
        PlayUntil(() => APIHelper.GetPlayerToken() != "", 20);
        Data.ruby = 250;
        // One change already made means that the free one is spent and the next costs 100 rubies.
        Data.name_change_count = 1;
        PopupUserProfile.Open();

        // Rename presses twice, yet 250 must become 150 and not 50.
        Rename("Ada");
        Assert.Equal(("Ada", 150), (Name, Data.ruby));
        Assert.Contains("Ada", Words(PopupUserProfile.instance?.Object));
        // The spaces are trimmed, which leaves the name he already has: the window closes and
        // nothing is paid.
        Rename(" Ada ");
        Assert.Equal(("Ada", 150, false), (Name, Data.ruby, PopupChangeName.IsOpen));

        // One ruby short of the price, so both name and rubies stay as they are.
        Data.ruby = 99;
        Rename("Bea");
        Assert.Equal(("Ada", 99), (Name, Data.ruby));
    }

    [Fact]
    public void ATypedNameTakesThePlaceOfTheOldOneAndIsNamedBeforeItIsPaid()
    {
        Data.ruby = 250;
        Data.name_change_count = 1;
        Some(DBHelper.GetPlayer()).username = "Berta";
        PopupUserProfile.Open();
        Press("btnUpdate");
        // The click marks the old name, so the first letters replace "Berta". The typing is split
        // in two to show that the later letters are added and don't replace the earlier ones.
        Controls.Click(Part<TextField>("txtName"));
        Frames(2);
        Controls.Type("Cl");
        Frames(2);
        Controls.Type("ara");
        Frames(2);
        Press("btnUpdate");
        Assert.Contains("New name: Clara", Words(PopupConfirmRuby.instance?.Object));
    }

    [Fact]
    public void TheFirstNameIsFreeAndTakenAtOnce()
    {
        MeetTheServer();
        PopupUserProfile.Open();
        Press("btnUpdate");
        // The window is kept in a variable, because its words are read again after the name has
        // been taken. By then it shows the price of the next change, 100, in place of the free
        // offer.
        var window = Some(PopupChangeName.instance).Object;
        Assert.Contains("The first change is free.", Words(window));
        Controls.Click(Part<TextField>("txtName"));
        Frames(2);
        Controls.Type("Clara");
        Frames(2);
        Controls.Tap(Key.Enter);
        PlayUntil(() => Words(window).Contains("100"));
        Assert.Equal("Clara", Name);
        Assert.DoesNotContain("The first change is free.", Words(window));
    }

    /// <summary>
    /// The rows cover a free change, a paid one with rubies to spare, and one that takes the last
    /// ruby. In all three the refusal must give back the name, the rubies and the count of changes.
    /// </summary>
    [Theory]
    [InlineData(0, 250)]
    [InlineData(1, 250)]
    [InlineData(1, 100)]
    public void WhoLosesTheRaceForANameKeepsHisOwnAndHisRubiesAndIsTold(int changes, int rubies)
    {
        UpdateTaskMgr.getInstance().Init();
        PlayUntil(() => APIHelper.GetPlayerToken() != "", 20);
        Data.ruby = rubies;
        Data.name_change_count = changes;
        string? before = Name;
        PopupUserProfile.Open();
        // Only the request that saves the player is refused, as if the name were taken. The others
        // get null, which means no fault, and go through.
        Some(ServerLink.Current.Local).Switches.Fault =
            request => request.Path.EndsWith("update_player_data") ? new Fault(FaultKind.ErrorCode, ErrorCode.USERNAME_EXIST) : null;

        Rename("Robin");
        Assert.Equal((before, rubies, changes), (Name, Data.ruby, Data.name_change_count));
        Assert.Contains("Robin", PopupMessage.getInstance().Message);
        PopupMessage.Dismiss();
        Assert.DoesNotContain("Robin", Words(PopupUserProfile.instance?.Object));
        // The player is told once: going home must not bring the message up again.
        GoHome();
        Assert.False(PopupMessage.IsOpen);
    }

    /// <summary>
    /// No token is fetched here, so the server has no player to rename. The wait must end in a
    /// message, with the loading screen gone.
    /// </summary>
    [Fact]
    public void APlayerWhomTheServerDoesNotKnowIsToldAndNotLeftWaiting()
    {
        string? before = Name;
        PopupUserProfile.Open();
        Rename("Ada");
        Assert.Equal((before, true, false), (Name, PopupMessage.IsOpen, PopupLoading.IsBlocking));
    }

    [Fact]
    public void WhoAsksForAnAccountThatIsNoneYetIsLedToANewOneThatKeepsHisGame()
    {
        MeetTheServer();
        // The id is noted before the account exists. Finding the same id at the end shows that the
        // new account took over this game and didn't start another.
        string player = DBHelper.GetPlayerId();
        PopupUserProfile.Open();
        Press("m_BtnLogin");
        Press("btnFB");
        Write("m_Name", "Hazelnut");
        Write("m_Password", "seven wet bells");
        Press("m_BtnSubmit");
        PlayUntil(() => Words(PopupAccount.instance?.Object).Exists(word => word.Contains("don't match")));

        Press("btnMakeNew");
        Assert.Contains("It keeps the game you play here safe.", Words(PopupAccount.instance?.Object));
        // Nothing is written again before this second submit, so the form must have kept the name
        // and password when it changed from signing in to making an account.
        Press("m_BtnSubmit");
        PlayUntil(() => Shown("btnCodeKept") is not null);

        // It is shown only once, so neither a click too many nor the back key puts it away.
        Controls.Click(Some(Shown("btnCodeKept")));
        Frames(2);
        Seconds(3);
        Controls.Tap(Key.Escape);
        Frames(2);
        Assert.NotNull(Shown("btnCodeKept"));
        Controls.Click(Some(Shown("btnCodeKept")));
        PlayUntil(() => AccountEntry.IsSignedIn);
        Assert.Equal((player, "Hazelnut"), (DBHelper.GetPlayerId(), AccountEntry.Name));

        static void Write(string field, string text) =>
            PopupAccount.getInstance().Object.FindBelow(field)!.Get<TextField>()!.Text = text;
    }

    /// <summary>What was wrong is named by its own name, until the player goes on writing; and his known name is not written twice.</summary>
    [Theory]
    [InlineData(AccountForm.SignIn, "m_Password", "Name and password don't match")]
    [InlineData(AccountForm.Recover, "m_RecoveryCode", "Name and recovery code don't match")]
    public void WhoIsKnownByNameWritesOnlyHisSecret(AccountForm form, string secret, string problem)
    {
        MeetTheServer();
        // The saved user makes the name known, so the form opens with "Kim" already filled in.
        MyFacebookUtil.SaveFBUserInfo(new FBUserInfo("1", "Kim"));
        PopupAccount.getInstance().ShowAsync(form).Forget();
        Seconds(1);
        // Submitting without the secret names the missing field and puts the caret there, which is
        // why the next letters can be typed without a click.
        Press("m_BtnSubmit");
        Frames(2);
        Assert.Contains(Words(PopupAccount.instance?.Object), word => word.EndsWith(", too."));
        Assert.Equal(secret, TextField.Editing?.Object.Name);
        Controls.Type("nobody knows this");
        Frames(2);
        Press("m_BtnSubmit");
        PlayUntil(() => Words(PopupAccount.instance?.Object).Exists(word => word.Contains(problem)));

        // A single further letter must clear the complaint.
        Controls.Type("s");
        Frames(2);
        Assert.DoesNotContain(Words(PopupAccount.instance?.Object), word => word.Contains("match"));
        // Editing marks the whole text, so typing the name again gives "Kim" and not "KimKim".
        Part<TextField>("m_Name").Edit();
        Frames(2);
        Controls.Type("Kim");
        Frames(2);
        Assert.Equal("Kim", Part<TextField>("m_Name").Text);
    }

    [Fact]
    public void TheWelcomeLeavesByItself()
    {
        // A flag that is not set makes the home greet the player. Nothing is pressed afterwards,
        // so the welcome has to close within the five seconds by itself.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, false);
        GoHome();
        Assert.True(PopupWelcome.IsOpen);
        Seconds(5);
        Assert.False(PopupWelcome.IsOpen);
    }

    [Fact]
    public void AChestThatComesWhileTheBagIsOpenKeepsTheTabAndLightsTheBadges()
    {
        // Only live cells count, so cells that are not in use don't appear in the list.
        static List<RewardType> Listed() => [.. SceneObject.FindAll<ItemReward>().Where(cell => cell.IsLive).Select(cell => cell.data.type)];
        var door = Some(HomeDoors.Named("btnInventory"));
        PopupInventory.Open();
        Seconds(1);
        Click("tabConsumables");
        Assert.Equal((0, 0), (Listed().Count, door.CountWaiting()));

        // The grant holds shards and a chest to choose from. The open tab lists only the chest,
        // and the door counts 1, so the shards light no badge.
        OfflineLogic.Grant(new OfferData { shards = { ["Knight"] = 3 }, equipments = { new() { select_item = true, rarity = 3 } } }, "test");
        // The message makes the open bag read its contents again.
        Messages.Post(GameEvent.UPDATE_MONEY);
        Frames(2);
        Assert.Equal([RewardType.equipment], Listed());
        Assert.Equal((1, 1), (door.CountWaiting(), Part<ButtonTabHolder>("listTab")[0].Badge.Count));

        Click("tabItems");
        Assert.Equal((true, false), (Listed().Contains(RewardType.shard), Listed().Contains(RewardType.equipment)));
    }

    // The button is pressed twice in one frame.
    static void Rename(string name)
    {
        Seconds(1);
        Press("btnUpdate");
        Part<TextField>("txtName").Text = name;
        // The button is looked up once and pressed through this reference, so the second press
        // arrives even if the first has already begun to close the window.
        var button = Some(Shown("btnUpdate"));
        button.Press();
        button.Press();
        Seconds(1);
        // Each question is answered only if it is open, so the same steps serve a free name, a
        // paid one and one the player can't afford.
        if (PopupConfirmRuby.IsOpen) Press("BtnRuby");
        if (PopupGiveUp.IsOpen) Press("m_BtnLeft");
        Seconds(2);
    }
}
