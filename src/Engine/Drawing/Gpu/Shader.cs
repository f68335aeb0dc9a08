/*
 * Builds a MonoGame effect file in memory and hands it to Effect, which reads it back in the same
 * order: header, constant buffer, shaders, parameters, technique. These refer to each other by
 * index, and nothing in the file marks the type of a value. So the order, count and width of what
 * Create and its helpers write must stay as the reader expects.
 */
using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>
/// The one program with which everything is drawn. MonoGame's effect compiler needs Windows tools,
/// so the effect file that it would make around this GLSL is written here.
/// </summary>
static class Shader
{
    public const string Projection = "Projection";

    const string Shared = "varying vec2 uv; varying vec4 color; varying vec4 flash; varying vec4 style;\n";

    /// <summary>
    /// Only the first two rows place a corner. Depth stays 0 and w stays 1, so posFixup.zw can be
    /// added unscaled. MonoGame sets posFixup itself; its y turns the picture over for render
    /// targets.
    /// </summary>
    const string VertexCode = Shared + """
        uniform vec4 rows[4];
        uniform vec4 posFixup;
        attribute vec4 inPosition; attribute vec4 inUv; attribute vec4 inColor; attribute vec4 inFlash; attribute vec4 inStyle;
        void main()
        {
            vec4 at = vec4(inPosition.xy, 0.0, 1.0);
            gl_Position = vec4(dot(at, rows[0]), dot(at, rows[1]) * posFixup.y, 0.0, 1.0);
            gl_Position.xy += posFixup.zw;
            uv = inUv.xy; color = inColor; flash = inFlash; style = inStyle;
        }
        """;

    // Pages are premultiplied, so a pixel without alpha adds its light: glows need no blend state of their own.
    const string PixelCode = Shared + """
        uniform sampler2D page;
        void main()
        {
            vec4 pixel = texture2D(page, uv);
            if (pixel.a < style.b) discard;
            vec3 light = pixel.rgb * color.rgb;
            float brightness = dot(light, vec3(0.299, 0.587, 0.114));
            float ink = style.a * (1.0 - smoothstep(0.2, 0.4, brightness / max(pixel.a, 0.01)));
            light = mix(light, vec3(brightness), style.r);
            light = mix(light, flash.rgb * pixel.a, flash.a * (1.0 - ink));
            gl_FragColor = vec4(light, pixel.a * (1.0 - style.g)) * color.a;
        }
        """;

    const byte FormatVersion = 11, OpenGlProfile = 0;
    /// <summary>
    /// The indices follow the order in which Create writes the parameters and the shaders.
    /// </summary>
    const int ProjectionParameter = 0, PageParameter = 1, PixelShader = 0, VertexShader = 1, None = 0;
    /// <summary>
    /// Four rows of four floats: 4 * 4 * 4 bytes.
    /// </summary>
    const short MatrixBytes = 64;

    public static Effect Create(GraphicsDevice device)
    {
        // MonoGame keeps effects by this key for each device, so a second call on one device
        // clones the first.
        const int CacheKey = 1;
        var file = new MemoryStream();
        Write(file, "MGFX"u8.ToArray(), FormatVersion, OpenGlProfile, CacheKey);
        Write(file, 1, "rows", MatrixBytes, 1, ProjectionParameter, (short)0);
        Write(file, 2);
        WritePixelShader(file);
        WriteVertexShader(file);
        Write(file, 2);
        WriteParameter(file, Projection, EffectParameterClass.Matrix, EffectParameterType.Single, side: 4);
        WriteParameter(file, "Page", EffectParameterClass.Object, EffectParameterType.Texture2D, side: 0);
        // The three false values mean that the pass brings no blend, depth or rasterizer state;
        // the device's own apply.
        Write(file, 1, "Technique", None, 1, "Pass", None, VertexShader, PixelShader, false, false, false, "MGFX"u8.ToArray());
        return new Effect(device, file.ToArray());
    }

    static void WritePixelShader(Stream file)
    {
        Write(file, false, "pixel", "main", PixelCode.Length, Encoding.ASCII.GetBytes(PixelCode));
        Write(file, (byte)1, new byte[] { 0, 0, 0 }, false, "page", (byte)PageParameter);
        Write(file, (byte)None, (byte)None);
    }

    static void WriteVertexShader(Stream file)
    {
        string[] names = ["inPosition", "inUv", "inColor", "inFlash", "inStyle"];
        Write(file, true, "vertex", "main", VertexCode.Length, Encoding.ASCII.GetBytes(VertexCode));
        Write(file, (byte)None, (byte)1, (byte)0, (byte)names.Length);
        // Names and vertex elements pair up by position, so both need the same order and length:
        // the count written above comes from the names alone.
        foreach (var (name, element) in names.Zip(Vertex.Declare().GetVertexElements()))
            Write(file, name, (byte)element.VertexElementUsage, (byte)element.UsageIndex, (short)0);
    }

    /// <summary>
    /// The data at the end is a starting value of zeros: side 4 gives 64 bytes, side 0 none.
    /// </summary>
    static void WriteParameter(Stream file, string name, EffectParameterClass kind, EffectParameterType type, byte side) =>
        Write(file, (byte)kind, (byte)type, name, "", None, side, side, None, None, new byte[side * side * sizeof(float)]);

    /// <summary>
    /// The type of each value decides its bytes: 1 takes four, (byte)1 takes one, and a string gets
    /// its length in front. Only types with a case are written.
    /// </summary>
    static void Write(Stream file, params object[] values)
    {
        // Writes straight through, so it needs no flush; disposing it would close the stream for
        // the next call.
        var writer = new BinaryWriter(file);
        foreach (object value in values)
        {
            switch (value)
            {
                case bool flag: writer.Write(flag); break;
                case byte number: writer.Write(number); break;
                case short number: writer.Write(number); break;
                case int number: writer.Write(number); break;
                case string text: writer.Write(text); break;
                case byte[] bytes: writer.Write(bytes); break;
            }
        }
    }
}
