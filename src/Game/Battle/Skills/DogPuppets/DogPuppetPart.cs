using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Half of the dog, lying on the field until its hero has stood beside it for long enough.</summary>
public sealed class DogPuppetPart : Component
{
    public DogPuppetPartType partType;

    [Child] public FillCircle m_Circle = null!;

    DogPuppetSkill m_Skill = null!;

    public void Deploy(DogPuppetSkill skill, SceneObject collector)
    {
        m_Skill = skill;
        m_Circle.WaitFor(collector);
    }

    public void End() => TrashMan.despawn(Object);

    protected override void OnCreate() => m_Circle.Filled += () => m_Skill.CollectPart(partType);

    protected override void OnFrame()
    {
        if (m_Skill != null) DoRelocatePos();
    }

    void DoRelocatePos()
    {
        if (InGameManager.IsPVP() || Footing.IsFencedOut(Position)) Position = m_Skill.GetPartSpawnPos(partType);
    }
}

/// <summary>The halves of the dog, in the order in which they are collected.</summary>
public enum DogPuppetPartType { Upper, Lower }
