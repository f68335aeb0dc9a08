/*
 * Collects quads in one vertex array and draws them later, in the order they were added. Add opens
 * a new run when the texture changes, or after Clip or Masking was set, and each run remembers the
 * state it began with. Flush uploads all corners at once and makes one draw call per run, then
 * starts over from nothing. Quads still gathered are drawn with the viewport of the moment of
 * flushing, so flush before changing it.
 */
using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Gildrun.Engine;

/// <summary>Gathers quads and sends them to the graphics card, as many in one call as share a texture.</summary>
sealed class Batch
{
    /// <summary>
    /// Four corners each make 64000 vertices, so the highest index, 63999, still fits the 16-bit
    /// index buffer.
    /// </summary>
    const int MostQuads = 16000;

    readonly GraphicsDevice m_Device;
    readonly Effect m_Effect;
    readonly DynamicVertexBuffer m_VertexBuffer;
    readonly IndexBuffer m_IndexBuffer;
    readonly Vertex[] m_Vertices = new Vertex[MostQuads * 4];
    readonly List<Run> m_Runs = [];
    readonly RasterizerState m_Clipped = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    /// <summary>
    /// Mask shapes leave their mark in the stencil only; no colour is written.
    /// </summary>
    readonly BlendState m_Unseen = new() { ColorWriteChannels = ColorWriteChannels.None };

    // The bias keeps pictures crisp that are drawn a little smaller than they were painted.
    readonly SamplerState m_Smooth = new()
    {
        Filter = TextureFilter.Linear,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MaxMipLevel = Page.LastLevel,
        MipMapLevelOfDetailBias = -0.7f,
    };

    /// <summary>
    /// Picked by the number of the run's Masking, so the order here must match that enum.
    /// </summary>
    readonly DepthStencilState[] m_Stencils =
    [
        DepthStencilState.None,
        Stencil(CompareFunction.Always, StencilOperation.Replace),
        Stencil(CompareFunction.Equal, StencilOperation.Keep),
        Stencil(CompareFunction.NotEqual, StencilOperation.Keep),
    ];

    Texture2D? m_Texture;
    int m_Count;

    public Batch(GraphicsDevice device)
    {
        m_Device = device;
        m_Effect = Shader.Create(device);
        m_VertexBuffer = new DynamicVertexBuffer(device, Vertex.Declare(), m_Vertices.Length, BufferUsage.WriteOnly);
        m_IndexBuffer = new IndexBuffer(device, IndexElementSize.SixteenBits, MostQuads * 6, BufferUsage.WriteOnly);

        ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[MostQuads * 6];
        // Index 8 belongs to quad 1 and is its third entry: 1 * 4 + 2 = 6.
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + triangles[i % 6]);
        m_IndexBuffer.SetData(indices);
    }

    // Forgetting the texture makes the next quad begin a new run.
    public Area Clip
    {
        get;
        set
        {
            field = value;
            m_Texture = null;
        }
    }

    public Masking Masking
    {
        get;
        set
        {
            field = value;
            m_Texture = null;
        }
    }

    /// <summary>Room for the four corners of one more quad, to be filled in order round it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Vertex> Add(Texture2D texture)
    {
        // The array is reused without clearing, so the caller must write all four corners, and do
        // so before the next flush.
        if (texture != m_Texture || m_Count == MostQuads) BeginRun(texture);
        return m_Vertices.AsSpan(m_Count++ * 4, 4);
    }

    public void ClearMask()
    {
        // Quads gathered so far must still be tested against the old mask.
        Flush();
        m_Device.Clear(ClearOptions.Stencil, Xna.Color.Transparent, 1, 0);
    }

    /// <summary>Draws what was gathered into the device's viewport, whose lower left corner is 0,0.</summary>
    public void Flush()
    {
        if (m_Count == 0) return;

        var view = m_Device.Viewport;
        m_VertexBuffer.SetData(0, m_Vertices, 0, m_Count * 4, Unsafe.SizeOf<Vertex>(), SetDataOptions.Discard);
        m_Device.SetVertexBuffer(m_VertexBuffer);
        m_Device.Indices = m_IndexBuffer;
        m_Device.RasterizerState = m_Clipped;
        m_Effect.Parameters[Shader.Projection].SetValue(Xna.Matrix.CreateOrthographicOffCenter(0, view.Width, 0, view.Height, 0, 1));
        m_Effect.CurrentTechnique.Passes[0].Apply();

        for (int i = 0; i < m_Runs.Count; i++) Draw(m_Runs[i], i + 1 < m_Runs.Count ? m_Runs[i + 1].First : m_Count, view);
        m_Runs.Clear();
        m_Count = 0;
        m_Texture = null;
    }

    void BeginRun(Texture2D texture)
    {
        // This comes first because flushing empties the runs and sets the count to 0, where the
        // new run then begins.
        if (m_Count == MostQuads) Flush();
        m_Runs.Add(new Run(m_Count, texture, Clip, Masking));
        m_Texture = texture;
    }

    void Draw(in Run run, int end, in Viewport view)
    {
        // A clip that rounds to no whole pixel draws nothing.
        var (low, high) = (Vector2.Round(run.Clip.Min), Vector2.Round(run.Clip.Max));
        if (high.X <= low.X || high.Y <= low.Y) return;

        // The scissor counts y downwards from the top: in a view 600 high at 0, a clip from y 100
        // to 250 starts at 350 and is 150 high.
        m_Device.ScissorRectangle =
            new Xna.Rectangle(view.X + (int)low.X, view.Y + view.Height - (int)high.Y, (int)(high.X - low.X), (int)(high.Y - low.Y));
        m_Device.Textures[0] = run.Texture;
        m_Device.SamplerStates[0] = m_Smooth;
        m_Device.BlendState = run.Masking == Masking.Shape ? m_Unseen : BlendState.AlphaBlend;
        m_Device.DepthStencilState = m_Stencils[(int)run.Masking];
        m_Device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, run.First * 6, (end - run.First) * 2);
    }

    static DepthStencilState Stencil(CompareFunction test, StencilOperation passed) =>
        new() { DepthBufferEnable = false, StencilEnable = true, ReferenceStencil = 1, StencilFunction = test, StencilPass = passed };

    readonly record struct Run(int First, Texture2D Texture, Area Clip, Masking Masking);
}
