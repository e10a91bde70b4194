using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A figure in the picture: where it is drawn, and how far from the eye.</summary>
readonly record struct Seen(Figure Figure, Matrix4x4 Place, float Distance);
