using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>A drop that lay on the ground when the run was saved.</summary>
public readonly record struct ItemDropCache(ItemDropType m_ItemDropType, int m_ItemNumType, Vector2 savedPos);
