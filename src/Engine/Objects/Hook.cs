namespace Gildrun.Engine;

/// <summary>The hooks of a component, each named like its method without "On".</summary>
[Flags]
enum Hook
{
    None = 0,
    Create = 1,
    Enable = 2,
    Start = 4,
    PhysicsStep = 8,
    Frame = 16,
    LateFrame = 32,
    Disable = 64,
    Destroy = 128,
    TriggerEnter = 256,
    TriggerStay = 512,
    TriggerExit = 1024,
    CollisionEnter = 2048,
    CollisionExit = 4096,
}
