namespace Gildrun.Core;

/// <summary>Has its image show another of some pictures every few real seconds.</summary>
[Requires(typeof(Image))]
public sealed class RandomImage : Component
{
    public Picture[] m_ListImages = [];
    public float m_Duration = 5;

    DelayedCall m_Next;

    public void LoadRandomImage()
    {
        m_Next.Cancel();
        if (m_ListImages.Length == 0) return;

        Get<Image>()?.Picture = Dice.Pick(m_ListImages);
        m_Next = Later.CallInRealTime(m_Duration, LoadRandomImage, Object);
    }

    protected override void OnStart() => LoadRandomImage();
}
