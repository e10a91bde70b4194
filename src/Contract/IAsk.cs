namespace Ruckus;

/// <summary>
/// A request as both sides know it: its members are the fields, and those of <typeparamref name="TAnswer"/> stand in the answer, beside the purse.
/// Older programs go by the same names, so they never change; a new member has a value that means nothing new.
/// </summary>
public interface IAsk<TAnswer>
{
    string Request { get; }
}

/// <summary>The answer where there is nothing to tell.</summary>
public sealed class Nothing;
