/*
 * Rotates the forward and right directions by a quaternion to give its own axes.
 */
using System.Numerics;
using Halvik.Maths;

namespace Halvik;

public static class QuaternionExtensions
{
    public static Normal GetForward(this Quaternion quaternion) => quaternion * Normal.forward;
    public static Normal GetRight(this Quaternion quaternion) => quaternion * Normal.right;
}
