using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A season event's daily quest, and how far the player has come with it.</summary>
public sealed class SeasonEventDailyQuestModel
{
    public string namecode = "";
    public SeasonEventDailyQuestType quest_type;
    public int point;
    public int goal;
    public bool is_claimed;

    /// <summary>Stays empty when the running event has no such quest.</summary>
    public SeasonEventDailyQuestModel(string event_name, string questId)
        : this(DBHelper.GetDBSeasonEventDailyQuestByNamecode(event_name, questId)) { }

    public SeasonEventDailyQuestModel(DBSeasonEventDailyQuest? data)
    {
        if (data is null) return;

        var state = DBHelper.State.season_event_data;
        Describe(data);

        // Whoever sees the quest has logged in.
        if (quest_type == SeasonEventDailyQuestType.Login) state.SetDailyQuest(namecode, 1);
        UpdateData(state.GetDailyQuestPoint(namecode), state.IsDailyQuestClaimed(namecode));
    }

    /// <summary>Becomes another quest of the running event, with this progress; an unknown one changes nothing.</summary>
    public void SetData(string event_name, string namecode, int point, bool is_claimed)
    {
        if (DBHelper.GetDBSeasonEventDailyQuestByNamecode(event_name, namecode) is not { } data) return;

        Describe(data);
        UpdateData(point, is_claimed);
    }

    public void SetData(SeasonEventDailyQuestModel model)
    {
        namecode = model.namecode;
        quest_type = model.quest_type;
        goal = model.goal;
        point = model.point;
        is_claimed = model.is_claimed;
    }

    public void UpdateData(int point, bool is_claimed)
    {
        this.point = point;
        this.is_claimed = is_claimed;
    }

    public void UpdateData(SeasonEventDailyQuestModel model) => UpdateData(model.point, model.is_claimed);

    void Describe(DBSeasonEventDailyQuest data)
    {
        namecode = data.questId;
        goal = data.value;
        quest_type = Enums.Named<SeasonEventDailyQuestType>(data.variable);
    }
}
