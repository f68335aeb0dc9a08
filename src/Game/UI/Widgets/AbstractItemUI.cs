namespace Gildrun.UI;

/// <summary>An item of a list whose parts arrive a little after those of the item before it.</summary>
public abstract class AbstractItemUI : Component
{
    public void SetDelayAnim(float delay)
    {
        foreach (var part in Object.GetAllInChildren<AnimShowUI>())
        {
            part.m_DelayAnim = delay;
            if (part.IsAnimRunning()) part.StartAnim();
        }
    }
}
