using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the beginner's challenge of seven days.</summary>
public static class Challenge7DaysUtil
{
    public static void RecordAddChallengeQuest(ChallengeQuestType type, int points) { }

    public static void RecordChallengeQuest(ChallengeQuestType type, int points) { }

    public static void RecordCompleteWorld(int world) { }

    public static void RecordTalentUpgrade() { }
}
