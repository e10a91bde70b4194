using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Heroes start on the ground, without gliders.</summary>
sealed class OnFoot : Component
{
    /// <summary>After the match has taken its settings, and before anybody comes.</summary>
    protected override void Created() => Add<MatchTerms>().Set(nameof(GameVars.wGlider), false);
}
