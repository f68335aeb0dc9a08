using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Field;

/// <summary>A helper or a chest that waits for the hero's visit. Its owner says when that is finished, and when it goes.</summary>
public class ItemSupportBase : Component
{
    public ItemSupportType m_Type;

    public event Action? m_OnFinish;

    public bool IS_ACTIVE { get; private set; } = true;
    public bool IS_FINISH { get; private set; }

    /// <summary>Who has come to it.</summary>
    public HeroController? m_Hero { get; private set; }

    public string UpdateData() => ItemModel.ToJSON(Object, (int)m_Type);

    public void ApplyData(string data) => m_Type = (ItemSupportType?)ItemModel.Apply(data, Object) ?? m_Type;

    public virtual bool CheckCanShow() => true;

    public virtual void DoAppear()
    {
        IS_ACTIVE = CheckCanShow();
        IS_FINISH = !IS_ACTIVE;
        SetActive(IS_ACTIVE);
    }

    public virtual void OnFinish()
    {
        IS_FINISH = true;
        m_OnFinish?.Invoke();
    }

    public virtual void DoDisappear()
    {
        IS_ACTIVE = false;
        IS_FINISH = true;
        Object.Destroy();
    }

    protected virtual void OnHeroTrigger(HeroController hero) => m_Hero = hero;

    protected override void OnTriggerEnter(Collider other)
    {
        if (IS_ACTIVE && other.Tag == GameTag.HERO && other.Get<HeroController>() is { } hero) OnHeroTrigger(hero);
    }
}

/// <summary>The kinds of help that a room can hold.</summary>
public enum ItemSupportType { Angel, ChestAd, BlackMarket, HiddenChest }
