namespace Korvalith.Engine.Motion;

/// <summary>The arithmetic that a kind of value needs to move.</summary>
internal interface IBlend<T>
{
    static abstract T Mix(T from, T to, float t);

    static abstract T Add(T value, T distance);

    static abstract T Subtract(T value, T other);

    static abstract float Length(T distance);
}
