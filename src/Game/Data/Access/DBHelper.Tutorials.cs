namespace Gildrun.Data;

// Tutorials are found in any letter case, and read afresh each time.
public static partial class DBHelper
{
    public static DBTutorial? GetTutorialByNameCode(string nameCode) => Database.GetTutorialByNameCode(nameCode);

    public static DBTutorial? GetTutorialByTrigger(string trigger) => Database.GetTutorialByTrigger(trigger);

    public static List<DBTutorialAction> GetTutorialActions(int tutorialId) =>
        [.. Database.GetTutorialActions(tutorialId).OrderBy(action => action.id)];
}
