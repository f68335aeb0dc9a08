using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;

namespace Gildrun.Tests;

public sealed class ConfirmationTests : PointerTest
{
    static ConfirmItemData Question =>
        new() { deal = Price.Ruby(9000), quantity = 3, text_code = "buy_bp_point", showConfirmAd = true, ads_left = 1 };

    [Theory]
    [InlineData("BtnRuby", true, false)]
    [InlineData("btnFreeAd", false, true)]
    [InlineData("BtnCancel", false, false)]
    [InlineData("BtnClose", false, false)]
    public void TheFirstPressIsTheAnswerAndNothingIsSpent(string button, bool rubies, bool ad)
    {
        long held = Data.ruby;
        var answer = PopupConfirmRubyOrAd.ShowAsync(null, Question);
        var popup = PopupConfirmRubyOrAd.getInstance();
        Assert.Equal(default, Await(PopupConfirmRubyOrAd.ShowAsync(null, Question)));
        Seconds(0.5f);
        Click(button);
        popup.ClickContinueWithRuby();
        Assert.Equal((new Payment(rubies, ad), held, false), (Await(answer), Data.ruby, PopupConfirmRubyOrAd.IsOpen));
    }

    [Fact]
    public void ACallerCanAskAgainFromWithinTheAnswerAndASceneThatEndsSaysNo()
    {
        async Task<(bool, bool)> AskTwice() =>
            (await PopupConfirmRuby.ShowAsync(null, Question), await PopupConfirmRuby.ShowAsync(null, Question));
        var answers = AskTwice();
        Seconds(0.5f);
        Click("BtnRuby");
        Assert.True(PopupConfirmRuby.IsOpen);
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        Assert.Equal((true, false), Await(answers));
    }

    [Fact]
    public void WhoGoesOnPressingWhereHeAskedForItDoesNotAgree()
    {
        PopupConfirmRuby.ShowAsync(null, Question);
        Seconds(0.5f);
        var place = Part<Button>("BtnRuby").Rect.CanvasCenter;
        Click("BtnCancel");
        Seconds(0.5f);

        Controls.MovePointer(place);
        Frames(2);
        var answer = PopupConfirmRuby.ShowAsync(null, Question);
        Hammer(place, presses: 3, every: 1.5f);
        Assert.Equal((false, true), (answer.IsCompleted, PopupConfirmRuby.IsOpen));

        // The answers keep their order, and all of the page is seen.
        Assert.True(Part<Button>("BtnCancel").Rect.CanvasCenter.X < Part<Button>("BtnRuby").Rect.CanvasCenter.X);
        Assert.InRange(Part<Rect>("m_Page").CanvasArea.Min.Y, -Canvas.ViewSize.Y / 2, 0);
        Click("BtnRuby");
        Assert.True(Await(answer));
    }

    [Fact]
    public void ThePreviewIsTheSameChestInTheNamedLightAndNoAdIsOfferedWhenNoneIsLeft()
    {
        var cell = Assert.IsType<ItemReward>(OfferMgr.CreateRewardItem(new SceneObject("Canvas").Add<Canvas>().Object));
        cell.SetData(new() { type = RewardType.chest, chestType = ChestAnimation.Gold });
        PopupConfirmRubyOrAd.ShowAsync(cell.Object, new() { bgColor = "green", showConfirmAd = true });
        Assert.Equal("idle_chest_2", Part<Figure>("chestAnim").Current().Name);
        Assert.Equal(GameUtils.GetColorOfQuality(ItemRarity.UnCommon), Part<Image>("bg").Color);
        Assert.False(Shows("txtMsg") || Shows("txtQuantity") || Part<Button>("btnFreeAd").Interactable);
    }
}
