namespace Gildrun.Meta.Social;

/// <summary>Tells a player who stays at home that somebody wants to be his friend, or to join his clan: within half a minute.</summary>
public sealed class RequestWatch : Component
{
    const float AskEvery = 25;

    protected override void OnEnable() => Run(IWatch());

    static IEnumerator<Wait> IWatch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(AskEvery);
            FriendManager.getInstance().UpdateRequests();
            ClanManager.getInstance().UpdateRequests();
        }
    }
}
