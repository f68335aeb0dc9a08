/*
 * Checks what is reported to outside partners about purchases, revenue and the link that opened
 * the game. Purchases go through UANetwork, whose Partner is replaced by a function that answers
 * as the test wishes, and failed ones wait in a cache until they are sent again. The link test
 * reads its result back from the event journal.
 */
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class ReportTests : SyncTest
{
    [Fact]
    public void APurchaseThatThePartnerMissedIsToldAgainOnce()
    {
        var arrived = new List<string>();
        string? answer = null;
        // The function sees later changes of answer, and it records a report only when it also
        // accepts it.
        UANetwork.Partner = (_, report) =>
        {
            if (answer == "{\"status\":1}") arrived.Add(report);
            return answer;
        };
        var purchase = new PurchaseItemData { iap_id = "gems", transactionId = "t1", price = 4.99m, isoCode = "USD" };
        foreach (string? failure in (string?[])[null, "{\"status\":0,\"error_code\":7,\"msg\":\"full\"}", "<html>"])
        {
            answer = failure;
            MirrowGameUA.SendPurchase(purchase);
            // The same purchase fails three times but must be cached once, or it would later be
            // reported more than once.
            Assert.Single(UANetwork.LoadListCachedIAP());
        }

        answer = "{\"status\":1}";
        MirrowGameUA.CheckReSendMissingRequest();
        // The first call delivers and empties the cache, so this one must find nothing to send.
        MirrowGameUA.CheckReSendMissingRequest();
        Assert.Contains("\"transactionId\":\"t1\"", Assert.Single(arrived));
        Assert.Empty(UANetwork.LoadListCachedIAP());
    }

    [Fact]
    public void RevenueIsWhatTaxAndStoreLeave()
    {
        UtilityObject.UpdatePlayerCountry("VN");
        Assert.Equal(0.235f, Utility.GetTaxAndFee(), 4);
        // Of 10, a share of 0.235 is taken off, leaving 7.65. The country code is compared as
        // written: "vn" gets the other rate, 0.15.
        Assert.StartsWith("7.65", IapAppsFlyerAnalyticsObj.GetAppsflyerRevenue(10));
        UtilityObject.UpdatePlayerCountry("vn");
        Assert.Equal(0.15f, Utility.GetTaxAndFee(), 4);

        string cipher = Utility.EncryptString("täglich", "key");
        // Encrypting the same text twice gives different results, so encrypted strings cannot be
        // compared to find equal texts.
        Assert.NotEqual(cipher, Utility.EncryptString("täglich", "key"));
        Assert.Equal("täglich", Utility.DecryptString(cipher, "key"));
    }

    [Fact]
    public void TheLinkThatOpenedTheGameTellsItsSourceAndItsFeature()
    {
        MyFirebase.Init();
        const string Link = "gildrun://open?Arena&media_source=blog&campaign=spring";
        Platform.ReceiveLink(Link);
        MyAppsFlyer.getInstance().InitSDK();
        MyDeeplinkManager.getInstance().OnDeeplinkActivated(Link);
        Assert.Equal(GameFeature.Arena, MyDeeplinkManager.getInstance().GetActiveFeatureFromDeeplink());

        EventJournal.Flush();
        string log = File.ReadAllText(Path.Combine(Folders.Data, EventJournal.FileName));
        Assert.All(["\"app_open\"", "\"source\":\"blog\"", "\"campaign\":\"spring\""], part => Assert.Contains(part, log));
    }
}
