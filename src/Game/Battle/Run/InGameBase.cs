using Gildrun.Core;

namespace Gildrun.Battle.Run;

/// <summary>The script of every battle scene: it owns the hero, all that is on the field, the clock and the end of the run.</summary>
public abstract partial class InGameBase : MyScene;
