using Raylib_cs;

namespace Ruckus.Window;

/// <summary>How what is drawn mixes with what is there. The opacity of the picture itself is kept, so that it can be laid over another one.</summary>
static class Blending
{
    const int one = 1, alpha = 0x0302, rest = 0x0303, add = 0x8006;

    /// <summary>Changing the way of blending forgets the shader in use, so this comes first.</summary>
    /// <param name="isMultiplied">The colours are multiplied with their opacity already.</param>
    public static void Begin(bool isMultiplied = false)
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(isMultiplied ? one : alpha, rest, one, rest, add, add);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    public static void End()
    {
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableColorBlend();
    }
}
