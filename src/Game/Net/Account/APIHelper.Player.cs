using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Net;

public static partial class APIHelper
{
    internal const string UpdatePlayerPath = "/v2/player/update_player_data";

    /// <summary>Changes fields of the player on the server. Without a token nothing happens, and nobody is called.</summary>
    public static void UpdatePlayerData(Dictionary<string, string> data, Answered<UpdatePlayerDataResponse>? callback = null)
    {
        if (GetPlayerToken().Length == 0) return;
        Post(UpdatePlayerPath, Json.Write(data), Keeping(callback, response => KeepPlayer(response.data?.player)));
    }

    /// <summary>Replaces the player's data on this device with the server's, wholly or not at all.</summary>
    public static void LoadPlayerData(Answered<LoadAllGearsResponse>? callback) =>
        FetchPlayerData(Keeping(callback, response => Restore(response.data)));

    /// <summary>The server's copy, without storing it. One of another player than the token's is refused.</summary>
    public static void FetchPlayerData(Answered<LoadAllGearsResponse> callback)
    {
        string asker = PlayerIdOf(GetPlayerToken());
        Get<LoadAllGearsResponse>("/v2/player/load_player_data", (ok, errorCode, response) =>
        {
            if (ok && response?.data?.player?.uid != asker) callback(false, ErrorCode.ANSWER_REFUSED, null);
            else callback(ok, errorCode, response);
        });
    }

    /// <summary>Wipes the player's progress on the server; nothing changes on this device.</summary>
    public static void ClearPlayerData(Action<bool, int>? callback) =>
        Post<LoadAllGearsResponse>("/v2/player/clear_player_data", "", (ok, errorCode, _) => callback?.Invoke(ok, errorCode));

    /// <summary>Without a token nothing happens, and nobody is called.</summary>
    public static void SendFeedback(string content, FeedbackData data, Answered<BaseResponse>? callback)
    {
        if (GetPlayerToken().Length > 0) Post("/v2/feedback/add_feedback", Json.Write(new { content, data }), callback);
    }

    /// <summary>Fetches the mailbox into the mail table, from which nothing is removed.</summary>
    public static void GetMail(Answered<V2_GetMailResponse>? callback) =>
        Post("/mail/get_mail", "", Keeping(callback, response => KeepMail(response.data ?? [])));

    public static void ReadMail(List<int> mail_ids) => MarkMail("/mail/read", new { email_ids = mail_ids });

    public static void ClaimMail(int mail_id) => MarkMail("/mail/claim_reward", new { email_id = mail_id });

    public static void DeleteMail(List<int> mail_ids) => MarkMail("/mail/delete", new { email_ids = mail_ids });

    static void MarkMail(string path, object body) => APIService.SendBasePost<BaseResponse>(path, Json.Write(body), null);

    static void KeepMail(List<DBMail> mails)
    {
        var claimed = DBHelper.GetList<DBMail>().Where(mail => mail.is_claimed > 0).Select(mail => mail.id).ToHashSet();
        foreach (var mail in mails)
        {
            // The server may have missed the news of a claim, and must not offer the gift again.
            if (claimed.Contains(mail.id)) mail.is_claimed = 1;

            // A letter may name a text of the game in place of its words.
            mail.title = LanguageUtils.FindTerm($"Mail/{mail.title}") ?? mail.title;
            mail.content = LanguageUtils.FindTerm($"Mail/{mail.content}") ?? mail.content;
        }
        DBHelper.AddNewItems(mails);
    }

    static void Restore(GearsData? gears)
    {
        if (gears?.player is not { } player) return;

        var game = gears.game_data ?? DBGameData.NewGameData();
        game.playerUid = player.uid;
        if (LoginManager.m_LoginData is { } signIn) game.data.login_provider = signIn.GetLoginProviderName();

        DBHelper.SavePlayer(player);
        DBHelper.ReplaceGameData(game);
        if (gears.player_heros is { Count: > 0 } heroes) DBHelper.ReplacePlayerHeros(heroes);
        if (gears.player_equipment is { } loadout) DBHelper.ReplaceItems([loadout]);
        DBHelper.ReplaceItems(gears.equipment_items);
        DBHelper.ReplaceItems(gears.player_alchemy_stone_item);
        DBHelper.ReplaceItems(gears.player_upgrades);
        DBHelper.ReplaceItems(gears.player_staminas);
        DBHelper.ReplaceItems(gears.player_pet_items);
    }
}
