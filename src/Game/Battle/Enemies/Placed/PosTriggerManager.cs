namespace Gildrun.Battle.Enemies;

/// <summary>Numbers the position triggers below it from left to right.</summary>
public sealed class PosTriggerManager : Component
{
    public void UpdateListPos()
    {
        foreach (var (index, trigger) in Object.GetAllInChildren<PosTrigger>(includeHidden: true).OrderBy(one => one.Position.X).Index())
        {
            trigger.m_Number = index + 1;
            trigger.Object.Name = $"PosTrigger_{index + 1}";
        }
    }

    protected override void OnStart() => UpdateListPos();
}
