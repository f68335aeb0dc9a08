using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>A corner as the graphics card takes it. Colours are four bytes each.</summary>
/// <param name="Flash">The colour to flash in, and how much.</param>
/// <param name="Style">How grey, how additive, the opacity under which nothing is drawn, and whether a flash spares the ink.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
readonly record struct Vertex(Vector2 Position, Vector2 Uv, uint Color, uint Flash, uint Style)
{
    public static VertexDeclaration Declare() => new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 2));

    public static uint Pack(in Color color) => Pack(new Vector4(color.R, color.G, color.B, color.A));

    public static uint Pack(Vector4 shares)
    {
        var bytes = Vector4.ClampNative(shares, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)((int)bytes.X | (int)bytes.Y << 8 | (int)bytes.Z << 16 | (int)bytes.W << 24);
    }
}
