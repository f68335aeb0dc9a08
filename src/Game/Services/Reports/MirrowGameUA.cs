/*
 * Turns installs and purchases into reports and hands them to UANetwork, which delivers them. An
 * install is first saved under ReportKey and then sent; a purchase is sent directly, and UANetwork
 * stores it if it fails. After InitSDK a timer retries both every 10 seconds of real time.
 * ENABLE_MIRROW_UA stops recording, the one-argument SendPurchase and the retries, but the timer
 * keeps running, so switching it back on takes effect at the next round.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>A purchase, as the partner is told of it.</summary>
public sealed class UAPurchaseData
{
    public string userId = "";
    public string iapId = "";
    public string receipt = "";
    public decimal price;
    public string isoCode = "";
    public string transactionId = "";
}

/// <summary>An install, as the partner is told of it.</summary>
public sealed class UAGameUser
{
    public string gameId = "";
    public string userId = "";
    public string network = "";
    public string campaign = "";
    public string adgroup = "";
    public string creative = "";
    public string platform = "";
    public string source = "";
    public string rawData = "";
}

/// <summary>Tells a partner of installs and purchases. The partner is a handler in this process, which writes them into the event log.</summary>
public sealed class MirrowGameUA : SingletonObject<MirrowGameUA>
{
    /// <summary>
    /// UANetwork reads the saved install under ReportKey too, so the two classes must agree on it.
    /// </summary>
    internal const string UserKey = "ua_advert_id", ReportKey = "ua_saved_game_user";

    const float m_IntervalCheckReSend = 10;
    const string Game = "gildrun", NoPlatform = "desktop", UsualNetwork = "Kochava";

    DelayedCall m_Next;

    public static bool ENABLE_MIRROW_UA { get; set; } = true;

    /// <summary>A random id, made once for this folder. It says nothing about the player.</summary>
    static string UserId
    {
        get
        {
            // The id is made and stored even in test mode, though "test" is what callers then get.
            if (GamePlayerPrefs.GetString(UserKey) == "") GamePlayerPrefs.SetString(UserKey, PlayerRow.NewUid());
            return Constants.TEST_MODE ? "test" : GamePlayerPrefs.GetString(UserKey);
        }
    }

    /// <summary>
    /// While reporting is off the purchase is dropped, not queued: nothing reaches the store of
    /// unsent purchases.
    /// </summary>
    public static void SendPurchase(PurchaseItemData data)
    {
        if (ENABLE_MIRROW_UA) SendPurchase(data, UserId);
    }

    /// <summary>
    /// Takes the id from the caller and does not look at ENABLE_MIRROW_UA.
    /// </summary>
    public static void SendPurchase(PurchaseItemData data, string advertId) => UANetwork.SendPurchase(new UAPurchaseData
    {
        userId = advertId,
        iapId = data.iap_id,
        receipt = data.receipt,
        price = data.price,
        isoCode = data.isoCode,
        transactionId = data.transactionId,
    });

    /// <summary>What could not be delivered is tried again from now on.</summary>
    public void InitSDK() => ScheduleCheckReSendMissingRequest();

    public void ScheduleCheckReSendMissingRequest()
    {
        CheckReSendMissingRequest();
        // Drops a call that is still pending, so that a second InitSDK restarts the interval and
        // doesn't leave two chains of retries running.
        m_Next.Cancel();
        m_Next = Later.CallInRealTime(m_IntervalCheckReSend, ScheduleCheckReSendMissingRequest);
    }

    public static void CheckReSendMissingRequest()
    {
        if (!ENABLE_MIRROW_UA || !MyUtils.CheckInternet()) return;

        // An empty entry means that no install was recorded. One that has already arrived is held
        // back inside SendGameUser, so calling this repeatedly doesn't report it twice.
        if (GamePlayerPrefs.GetString(ReportKey) != "") UANetwork.SendGameUser();
        UANetwork.CheckReSendPurchase();
    }

    public static void RecordUA(IReadOnlyDictionary<string, string> attribution) => RecordInstall(UserId, attribution);

    public static void RecordInstall(string advertisingId, IReadOnlyDictionary<string, string> attribution)
    {
        if (!ENABLE_MIRROW_UA) return;

        // Saved before the attempt to send, so an install recorded without internet is picked up
        // by a later retry. A new record overwrites the saved one. The fallbacks stand in for
        // missing keys only: an empty "network_id" stays empty.
        GamePlayerPrefs.SetString(ReportKey, Json.Write(new UAGameUser
        {
            gameId = Game,
            userId = advertisingId,
            network = attribution.GetValueOrDefault("network_id") ?? UsualNetwork,
            campaign = attribution.GetValueOrDefault("campaign_id") ?? "",
            creative = attribution.GetValueOrDefault("creative_id") ?? "",
            platform = NoPlatform,
            source = UsualNetwork,
            rawData = Json.Write(attribution),
        }));
        // Also retries the purchases that are waiting, not just this install.
        CheckReSendMissingRequest();
    }

    /// <summary>
    /// Without this the pending call would fire after the object is gone and schedule the next one.
    /// </summary>
    protected override void OnDestroy() => m_Next.Cancel();
}
