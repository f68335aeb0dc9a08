namespace Gildrun.Battle.Run;

/// <summary>Normal and big waves keep coming until the next one; elites and bosses come once.</summary>
public enum WaveType { Normal, Big, Elite, Boss }
