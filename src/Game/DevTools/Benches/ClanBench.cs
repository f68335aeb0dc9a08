/*
 * Times a long clan chat and five clan pages, and returns the figures as one line of results. The
 * player is first put into a clan, because the chat and several pages are opened by its id;
 * MeasureChat and MeasurePages then run one after the other on the same line. Messages are made up
 * by LineOf and handed by Hear straight to the socket manager's reply handler, so the chat takes
 * them as it takes a reply. MedianOf opens and closes each page many times.
 */
using System.Numerics;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Measures a long chat, and how long the clan's pages take to open. A time includes the frame that follows; nothing is drawn.</summary>
public sealed class ClanBench : Switch
{
    const int World = 20, Lines = 200, NewLines = 100, ScrollFrames = 600, Repeats = 15;
    const float ScrollStep = 60;

    protected override string Usage => "bench clan";
    protected override string Purpose => "the chat, the clan's pages, and a line's way to thirty members";

    protected override Outcome Do(Arguments arguments) => new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
    {
        await StartUp.MakeReady();
        var (_, _, joined) = await APIService.Awaited<BaseClanResponse>(APIHelper.AutoJoinClan);
        // A missing link anywhere in the reply gives null, which ends the bench here, before a
        // page is timed without a clan.
        int clan = joined?.data?.clan?.id ?? throw new InvalidOperationException("No clan takes the player");
        SceneClan.Open(SceneConfig.SCENE_HOME);
        await Later.RealSeconds(3);

        LastLine line = new() { ["lines"] = Lines };
        await MeasureChat(line, clan);
        await MeasurePages(line, clan);
        return new Outcome(true, line);
    });

    static async Task MeasureChat(LastLine line, int clan)
    {
        var chat = PopupClanChat.getInstance();
        chat.Show(clan);
        await Later.RealSeconds(1);
        // The history comes with the highest number first, so its ids run from 900199 down to
        // 900000. The time that Hear returns is dropped, since this step just fills the list.
        await Hear("get_chat_clan_room_result", Enumerable.Range(0, Lines).Reverse().Select(number => LineOf(clan, number)));
        await Later.RealSeconds(1);

        var view = chat.Object.GetInChildren<ChatMessageListAdapter>()!.List.View;
        var frames = new Timings(ScrollFrames);
        // A stretch is 600 / 4 = 150 frames: frames 0 to 149 move by -60 each, 150 to 299 by +60,
        // and then both once more. Each stretch adds up to 9000 units, so the steps cancel out
        // over the run.
        for (int frame = 0; frame < ScrollFrames; frame++)
            frames.Add(await BagBench.WithFrame(() =>
                view.Scrolled += Vector2.UnitY * (frame / (ScrollFrames / 4) % 2 == 0 ? -ScrollStep : ScrollStep)));
        line["scroll_ms"] = frames.Median;
        line["scroll_ms_p99"] = frames.P99;

        var news = new Timings(NewLines);
        // Numbers go on from 200 to 299, so no id of the history is repeated. Each message is
        // awaited with its frame before the next one is sent, which gives one time per message.
        for (int number = 0; number < NewLines; number++) news.Add(await Hear("chat_to_clan_room_result", [LineOf(clan, Lines + number)]));
        line["new_line_ms"] = news.Median;
        line["new_line_ms_p99"] = news.P99;
        chat.Hide();
    }

    static async Task MeasurePages(LastLine line, int clan)
    {
        line["stages_ms"] = await MedianOf(ClanStages.GenerateBattleMapMode, () => { });
        // Hide is bound to its instance while the arguments are evaluated, so getInstance has
        // already run once before the first timed opening. The same holds for the pages below.
        line["members_ms"] = await MedianOf(() => PopupPlayerClanInfo.getInstance().Show(clan), PopupPlayerClanInfo.getInstance().Hide);
        line["stage_page_ms"] = await MedianOf(
            () => PopupClanExpeditionNormalBattle.getInstance().Show(clan), PopupClanExpeditionNormalBattle.getInstance().Hide);
        line["dragon_page_ms"] = await MedianOf(
            () => PopupClanExpeditionBossBattle.getInstance().Show(clan), PopupClanExpeditionBossBattle.getInstance().Hide);
        line["shop_ms"] = await MedianOf(() => PopupClanShop.Open(), PopupClanShop.getInstance().Hide);
    }

    /// <summary>The slowest frame of each opening, of which the median.</summary>
    static async Task<double> MedianOf(Action open, Action close)
    {
        var slowest = new Timings(Repeats);
        for (int count = 0; count < Repeats; count++)
        {
            double most = await BagBench.WithFrame(open);
            // A page may leave work to later frames, so 30 more are timed with an empty action and
            // the slowest of the 31 counts. With 12 ms for the opening and 19 ms in a later frame,
            // the entry is 19.
            for (int frame = 0; frame < 30; frame++) most = Math.Max(most, await BagBench.WithFrame(() => { }));
            slowest.Add(most);
            close();
            await Later.RealSeconds(0.5f);
        }
        return slowest.Median;
    }

    static Task<double> Hear(string name, IEnumerable<object> lines)
    {
        // Writing the reply before the timing starts also runs the lazy Select over LineOf, so
        // neither cost gets into the result.
        string reply = Json.Write(new { success = 1, data = lines });
        // With no manager or no listener the call is skipped, and the time is that of the frame
        // alone.
        return BagBench.WithFrame(() => ClanChatSocketManager.getInstance().Manager?.Replied?.Invoke(name, reply));
    }

    // Of mixed height, and now and then a gift.
    static object LineOf(int clan, int number) => new
    {
        id = $"{900_000 + number}",
        clan_id = $"{clan}",
        player_uid = "somebody",
        username = "Somebody",
        sent_at = "2027-01-04T10:00:00Z",
        content = new
        {
            type = number % 20 == 0 ? "gift" : "text",
            message = string.Concat(Enumerable.Repeat("many words ", 1 + number * 7 % 13)),
            gifts = number % 20 == 0 ? new { name_code = "Crossbow", rarity = 2, level = 1, item_id = $"{number}" } : null,
        },
    };
}
