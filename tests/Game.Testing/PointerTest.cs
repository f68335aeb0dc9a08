using System.Numerics;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A guest who uses popups as a player does: by the pointer, on what can be seen.</summary>
public abstract class PointerTest : GuestTest
{
    protected PointerTest() => RatingShare.PassOver();

    protected static T Part<T>(string name) where T : Component =>
        PopupManager.Top?.Object.FindBelow(name)?.Get<T>() ?? throw new InvalidOperationException($"The top popup has no {name}");

    protected static bool Shows(string name) => Part<Rect>(name).IsLive;

    protected static void Click(string name) => Click(Part<Rect>(name));

    protected static void Click(Component control)
    {
        ClickWhenSeen(control);
        Frames(2);
    }

    /// <summary>What has just come under the pointer is looked at before it is pressed.</summary>
    protected static void ClickWhenSeen(Component control)
    {
        const int FramesToSee = 90;
        for (int frames = 0; !Controls.Click(control); frames++)
        {
            Assert.True(frames < FramesToSee, $"{control.Object.Name} cannot be clicked");
            Frames(1);
        }
    }

    protected static void Tap(Key key)
    {
        Controls.Tap(key);
        Frames(2);
    }

    /// <summary>Presses Enter again and again, as somebody does who only wants to go on.</summary>
    protected static void Hammer(int presses, float every)
    {
        for (int press = 0; press < presses; press++)
        {
            Tap(Key.Enter);
            Seconds(every);
        }
    }

    /// <summary>The same by the pointer, which stays where it is.</summary>
    protected static void Hammer(Vector2 place, int presses, float every)
    {
        for (int press = 0; press < presses; press++)
        {
            Controls.Click(place);
            Seconds(every);
        }
    }

    /// <summary>Clicks a button that costs an ad, and watches the ad to its end or leaves it early.</summary>
    protected static void WatchAd(string button, bool toItsEnd = true)
    {
        Click(button);
        FinishAd(toItsEnd);
    }

    /// <summary>The same for an ad that is up already, or behind the offer of skip tokens.</summary>
    protected static void FinishAd(bool toItsEnd)
    {
        if (PopupShopSkipAds.IsOpen)
        {
            Seconds(0.5f);
            Click("m_BtnWatch");
        }
        Assert.True(PopupAd.IsOpen);
        Seconds(toItsEnd ? PopupAd.Seconds + 0.5f : 1);
        Click(toItsEnd ? "m_BtnTake" : "BtnClose");
        if (!toItsEnd) Click("m_BtnLeft");
    }

    protected static void Tune(string name, string value)
    {
        var rows = DBHelper.GetList<DBGameConfig>();
        Assert.Single(rows, row => row.name == name).value = value;
    }
}
