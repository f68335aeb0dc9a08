/*
 * Switches the lock picture and the button's own locked state together, so they agree.
 */
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>The lock on a button.</summary>
public sealed class LockButton : Component
{
    [Child] SceneObject lockImg = null!;

    public void ShowLock(bool isLock)
    {
        lockImg.SetActive(isLock);
        Object.GetOrAdd<SoundButton>().IsLocked = isLock;
    }
}
