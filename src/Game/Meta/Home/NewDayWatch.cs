using Gildrun.Core;

namespace Gildrun.Meta.Home;

/// <summary>Posts <see cref="GameEvent.EVENT_NEW_DAY"/> whenever the game's calendar shows another date, an earlier one too.</summary>
public sealed class NewDayWatch : Component
{
    const float LookEvery = 0.5f;

    protected override void OnEnable() => Run(IWatch());

    static IEnumerator<Wait> IWatch()
    {
        var today = MyTimeManager.Now.Date;
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            if (MyTimeManager.Now.Date == today) continue;

            today = MyTimeManager.Now.Date;
            Messages.Post(GameEvent.EVENT_NEW_DAY);
        }
    }
}
