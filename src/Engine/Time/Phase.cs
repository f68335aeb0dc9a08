namespace Gildrun.Engine;

/// <summary>The moments of a frame at which routines resume.</summary>
enum Phase { Frame, PhysicsStep, FrameEnd }
