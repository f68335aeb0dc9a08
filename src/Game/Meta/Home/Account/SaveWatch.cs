using Gildrun.Meta.Social;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Has a scene beside the hub tell at once what the player must know of his save, as the hub does.</summary>
[Requires(typeof(RequestWatch))]
public sealed class SaveWatch : Component
{
    const float LookEvery = 0.5f;

    protected override void OnEnable() => Run(IWatch());

    static IEnumerator<Wait> IWatch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            if (!ScreenLoading.IS_SHOWING_LOADING_IMG && !PopupLoading.IsBlocking) SaveNews.TellAtOnce();
        }
    }
}
