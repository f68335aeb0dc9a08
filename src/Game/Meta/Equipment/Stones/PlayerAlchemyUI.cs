using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>The circle of six sockets. Each filled one glows, and a line joins filled neighbours.</summary>
public sealed class PlayerAlchemyUI : Component
{
    const float GlowsApart = 0.1f;

    // The figure counts the sockets from 1; so many are the tracks of their glows, and the lines' follow.
    static readonly (int From, int To)[] s_Lines = [(1, 2), (2, 3), (2, 5), (4, 5), (5, 6)];

    [Child] SlotAlchemy[] m_Sockets = [];
    [Child] Figure m_AlchemyAnim = null!;

    public void LoadData()
    {
        var worn = DBHelper.GetListEquippedAlchemyStones();
        var owned = DBHelper.GetListPlayerAlchemyItems();
        List<AlchemyStoneModel> inUse = [.. worn.OfType<AlchemyStoneModel>()];
        foreach (var socket in m_Sockets)
        {
            var stone = worn[(int)socket.m_SlotType];
            var candidates = owned.Where(other => other.m_EquipType == Stones.KindOf(socket.m_SlotType));
            socket.Show(stone, hasBetter: EquipmentUtils.CheckCanEquipAlchemy(stone?.m_Uid ?? "", candidates, inUse));
        }
        LightUp(number => worn[number - 1] is not null);
    }

    void LightUp(Func<int, bool> isFilled)
    {
        m_AlchemyAnim.Rest();
        m_AlchemyAnim.Play("idle", loop: true);
        foreach (int number in Enumerable.Range(1, m_Sockets.Length).Where(isFilled))
            m_AlchemyAnim.Queue($"item_{number}", loop: true, delay: (number - 1) * GlowsApart, track: number);
        foreach (var (index, (from, to)) in s_Lines.Index())
        {
            if (isFilled(from) && isFilled(to)) m_AlchemyAnim.Play($"line_{from}_{to}", track: m_Sockets.Length + 1 + index);
        }
    }
}
