using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>What this device remembers about the player's mail.</summary>
public static class MailUtils
{
    public static bool IsMailRewardReceive(int id) => DBHelper.State.mail_rewards.Split(',').Contains(id.ToString());

    public static void SetMailRewardReceive(int id)
    {
        if (IsMailRewardReceive(id)) return;

        DBHelper.State.mail_rewards = $"{DBHelper.State.mail_rewards},{id}".TrimStart(',');
        DBHelper.SaveGameData();
    }
}
