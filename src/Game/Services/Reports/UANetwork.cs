/*
 * Passes reports to Partner and uses GamePlayerPrefs to remember what has and hasn't arrived. An
 * install is marked by SentKey once it is accepted and is not sent again. A purchase that fails is
 * stored as JSON under its own transaction id, and CacheKey holds the list of those ids in order.
 * CheckReSendPurchase runs each stored purchase through SendPurchase again, which removes it on
 * success and keeps it on failure.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>Delivers the partner's reports, and keeps what did not arrive.</summary>
public static class UANetwork
{
    const string InstallPath = "/user-acquisition", PurchasePath = "/iap";
    const string CacheKey = "iap_data_need_send", SentKey = "ua_sent_to_server";

    /// <summary>Takes a path and a report, and answers in JSON; null when it cannot be reached.</summary>
    internal static Func<string, string, string?> Partner { get; set; } = WriteDown;

    public static void SendGameUser()
    {
        // The mark is tested first, so after one accepted install the partner is not asked again.
        // On failure no mark is set and the next retry starts over.
        if (GamePlayerPrefs.GetInt(SentKey) >= 1 || !Arrives(InstallPath, GamePlayerPrefs.GetString(MirrowGameUA.ReportKey))) return;
        GamePlayerPrefs.SetInt(SentKey, 1);
    }

    public static void SendPurchase(UAPurchaseData data)
    {
        bool arrives = Arrives(PurchasePath, Json.Write(data));
        SimpleLog.Log("Send purchase", data.iapId, arrives);
        // Serves first attempts and retries alike: removing an id that was never stored does
        // nothing, and storing one again only rewrites its data.
        if (arrives) RemoveTransactionFromCache(data.transactionId);
        else AddTransactionToCache(data);
    }

    /// <summary>
    /// Works on a list built beforehand, so SendPurchase can change the stored ids during the loop.
    /// </summary>
    public static void CheckReSendPurchase() => LoadListCachedIAP().ForEach(SendPurchase);

    /// <summary>The purchases that have not arrived, the oldest first.</summary>
    public static List<UAPurchaseData> LoadListCachedIAP() =>
        [.. Cached().Select(id => Json.Read<UAPurchaseData>(GamePlayerPrefs.GetString(id))).OfType<UAPurchaseData>()];

    public static void AddTransactionToCache(UAPurchaseData data)
    {
        // The data is written before its id is listed, so the list doesn't name a purchase whose
        // data is still to come.
        GamePlayerPrefs.SetString(data.transactionId, Json.Write(data));
        // A purchase that fails again keeps its place and is not listed twice, which preserves the
        // order from oldest to newest.
        if (Cached() is var known && !known.Contains(data.transactionId)) Keep([.. known, data.transactionId]);
    }

    public static void RemoveTransactionFromCache(string transactionID)
    {
        // The usual way out for a purchase that arrived at the first attempt, as its id is not in
        // the list.
        if (Cached() is not { Count: > 0 } known || !known.Remove(transactionID)) return;

        GamePlayerPrefs.SetString(transactionID, null);
        Keep(known);
    }

    /// <summary>Sends a made-up install.</summary>
    public static void TestSend()
    {
        var sample = new UAGameUser
        {
            gameId = "sample",
            userId = "sample",
            network = "Organic",
            platform = "android",
            source = "Adjust",
            rawData = "{}",
        };
        // Calls Arrives directly, so the test neither depends on SentKey nor sets it, and the
        // sample is not stored for a retry.
        SimpleLog.Log(Arrives(InstallPath, Json.Write(sample)) ? "Test send ok" : "Test send failed");
    }

    /// <summary>Sends an empty purchase.</summary>
    public static void TestSendIAP() => SendPurchase(new UAPurchaseData { transactionId = PlayerRow.NewUid() });

    /// <summary>
    /// True only for an answer with status 1. No answer, an answer that reads as null and any other
    /// status all give false, so callers treat a refusal like a lost connection and try again
    /// later.
    /// </summary>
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

    /// <summary>
    /// The handler in place until another is set: it adds the report to the event journal under its
    /// path and answers with status 1, so Arrives takes it as delivered.
    /// </summary>
    static string WriteDown(string path, string report)
    {
        EventJournal.Add("partner", path, [("report", report)]);
        return Json.Write(new Answer(1, 0, ""));
    }

    /// <summary>
    /// Partner is static, so a handler set in its place would otherwise stay after the reset.
    /// </summary>
    [OnReset]
    static void Reset() => Partner = WriteDown;

    /// <summary>
    /// Success depends on status alone; the other two only fill the warning about a refusal.
    /// </summary>
    sealed record Answer(int status, int error_code, string msg);
}
