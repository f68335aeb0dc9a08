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
            if (GamePlayerPrefs.GetString(UserKey) == "") GamePlayerPrefs.SetString(UserKey, PlayerRow.NewUid());
            return Constants.TEST_MODE ? "test" : GamePlayerPrefs.GetString(UserKey);
        }
    }

    public static void SendPurchase(PurchaseItemData data)
    {
        if (ENABLE_MIRROW_UA) SendPurchase(data, UserId);
    }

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
        m_Next.Cancel();
        m_Next = Later.CallInRealTime(m_IntervalCheckReSend, ScheduleCheckReSendMissingRequest);
    }

    public static void CheckReSendMissingRequest()
    {
        if (!ENABLE_MIRROW_UA || !MyUtils.CheckInternet()) return;

        if (GamePlayerPrefs.GetString(ReportKey) != "") UANetwork.SendGameUser();
        UANetwork.CheckReSendPurchase();
    }

    public static void RecordUA(IReadOnlyDictionary<string, string> attribution) => RecordInstall(UserId, attribution);

    public static void RecordInstall(string advertisingId, IReadOnlyDictionary<string, string> attribution)
    {
        if (!ENABLE_MIRROW_UA) return;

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
        CheckReSendMissingRequest();
    }

    protected override void OnDestroy() => m_Next.Cancel();
}

/// <summary>Delivers the partner's reports, and keeps what did not arrive.</summary>
public static class UANetwork
{
    const string InstallPath = "/user-acquisition", PurchasePath = "/iap";
    const string CacheKey = "iap_data_need_send", SentKey = "ua_sent_to_server";

    /// <summary>Takes a path and a report, and answers in JSON; null when it cannot be reached.</summary>
    internal static Func<string, string, string?> Partner { get; set; } = WriteDown;

    public static void SendGameUser()
    {
        if (GamePlayerPrefs.GetInt(SentKey) >= 1 || !Arrives(InstallPath, GamePlayerPrefs.GetString(MirrowGameUA.ReportKey))) return;
        GamePlayerPrefs.SetInt(SentKey, 1);
    }

    public static void SendPurchase(UAPurchaseData data)
    {
        bool arrives = Arrives(PurchasePath, Json.Write(data));
        SimpleLog.Log("Send purchase", data.iapId, arrives);
        if (arrives) RemoveTransactionFromCache(data.transactionId);
        else AddTransactionToCache(data);
    }

    public static void CheckReSendPurchase() => LoadListCachedIAP().ForEach(SendPurchase);

    /// <summary>The purchases that have not arrived, the oldest first.</summary>
    public static List<UAPurchaseData> LoadListCachedIAP() =>
        [.. Cached().Select(id => Json.Read<UAPurchaseData>(GamePlayerPrefs.GetString(id))).OfType<UAPurchaseData>()];

    public static void AddTransactionToCache(UAPurchaseData data)
    {
        GamePlayerPrefs.SetString(data.transactionId, Json.Write(data));
        if (Cached() is var known && !known.Contains(data.transactionId)) Keep([.. known, data.transactionId]);
    }

    public static void RemoveTransactionFromCache(string transactionID)
    {
        if (Cached() is not { Count: > 0 } known || !known.Remove(transactionID)) return;

        GamePlayerPrefs.SetString(transactionID, null);
        Keep(known);
    }

    /// <summary>Sends a made-up install.</summary>
    public static void TestSend()
    {
        var sample = new UAGameUser { gameId = "sample", userId = "sample", network = "Organic", platform = "android", source = "Adjust", rawData = "{}" };
        SimpleLog.Log(Arrives(InstallPath, Json.Write(sample)) ? "Test send ok" : "Test send failed");
    }

    /// <summary>Sends an empty purchase.</summary>
    public static void TestSendIAP() => SendPurchase(new UAPurchaseData { transactionId = PlayerRow.NewUid() });

    static bool Arrives(string path, string report)
    {
        if (Partner(path, report) is not { } text)
        {
            Log.Warning($"The partner's {path} cannot be reached");
            return false;
        }
        var answer = Json.Read<Answer>(text);
        if (answer?.status == 1) return true;

        Log.Warning($"The partner's {path} refused: {answer?.error_code} {answer?.msg}");
        return false;
    }

    static List<string> Cached() => Json.Read<List<string>>(GamePlayerPrefs.GetString(CacheKey, "[]")) ?? [];

    static void Keep(List<string> transactions) => GamePlayerPrefs.SetString(CacheKey, Json.Write(transactions));

    static string WriteDown(string path, string report)
    {
        EventJournal.Add("partner", path, [("report", report)]);
        return Json.Write(new Answer(1, 0, ""));
    }

    [OnReset]
    static void Reset() => Partner = WriteDown;

    sealed record Answer(int status, int error_code, string msg);
}
